/*
 * Tests a portal run from its opening to its last chest, along with the timetable, tokens, rewards
 * and offers around it. A run is opened by command, its nodes are completed along their
 * connections, a finished stage is left by advancing, and the last one by completing the portal.
 * The helper that sends commands first saves and reopens the session, so whatever is not saved is
 * lost before the next step. Session, player and run are therefore read anew through members of
 * the class. Times are counted from a fixed start inside the first window of the timetable.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>The kitchen opens in each even hour, the cellar by a valve. The first stage heals, raises and hires.</summary>
public sealed class PortalRunTests
{
    const long Hour = 3_600_000;

    /// <summary>A quarter past an even hour.</summary>
    const long Start = 472_222 * Hour + Hour / 4;

    PlayerSession session = new(content: CreateContent(), time: Start);

    /// <summary>
    /// xUnit builds a new instance for each test case, so each begins with the tutorial completed
    /// and the timetable in force.
    /// </summary>
    public PortalRunTests() => Learn("Completed");

    /// <summary>
    /// Read anew at each use, because Send replaces the session and a player kept from before would
    /// belong to the old one.
    /// </summary>
    PlayerModel Player => session.Player;

    PortalModel Run => Player.Portal!;

    [Fact]
    public void ARunLeadsFromStageToStageWhateverIsSavedInBetween()
    {
        Send(player => new InitializeScheduledPortalCommand(player));
        // The run ends with its window, 45 minutes from the start, and takes its offset of 2 from
        // the difficulty row.
        Assert.Equal((Start + Hour * 3 / 4, 2, 1), (Run.EndTime, Run.PortalDifficultOffset, Run.CurrentStage));
        Refuses("Current stage is not completed!", player => new AdvanceStageCommand(player, player.EventRuleBrokerModel));

        Send(player => new CompleteHealCharactersNodeCommand(player, "1.2.1", player.EventRuleBrokerModel));
        // Healing at 1.2.1 has chosen one of two branches. The other is closed from then on,
        // though both lead to 1.3.1.
        Refuses("Expected target node 1.2.2", player => new CompleteResurrectNodeCommand(player, "1.2.2", player.EventRuleBrokerModel));
        Send(player => new AddCharacterSelectionCommand(player, "1.3.1", player.EventRuleBrokerModel));
        // Three options are configured but two are offered. Sorting keeps the check free of the
        // order in which they come.
        Assert.Equal(["Agnes", "Marta"], Run.PortalOptions.Select(option => option.CharacterData!.DefinitionId).Order());
        Refuses("Option 0 is no Relic", player => new SelectPortalOptionCommand(player, 0));
        // Indexes run from 0, so with two options 2 is the first out of range.
        Refuses("No option with index 2 available max 2", player => new SelectPortalCharacterCommand(player, "1.3.1", player.EventRuleBrokerModel, 2));
        Send(player => new SelectPortalCharacterCommand(player, "1.3.1", player.EventRuleBrokerModel, 1));
        var recruit = (InventoryItem)Run.AcquiredCharacters.Characters.Single();
        // The recruit is put on the team by hand, so that the end of the run has someone to
        // remove.
        Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey).AddItem(recruit.ToRef());
        Send(player => new CompletePortalNodeCommand(player, "1.4.1", player.EventRuleBrokerModel));

        // Only the last stage can end the portal; from the exit of stage 1 the way on is to
        // advance.
        Refuses("Current node is not an exit node", player => new CompletePortalCommand(player));
        Send(player => new AdvanceStageCommand(player, player.EventRuleBrokerModel));
        // Advancing opens the chest of stage 1: 340 gold times 1.5 is 510, on top of the first
        // 100.
        Assert.Equal((2, 610), (Run.CurrentStage, Player.MainInventory.GetAmountWithDefinitionId("Gold")));
        Refuses("Current stage is not completed!", player => new CompletePortalCommand(player));
        Send(player => new CompletePortalNodeCommand(player, "2.2.1", player.EventRuleBrokerModel));
        // There is no third stage to advance to, so this run can only be completed.
        Refuses("no matching element", player => new AdvanceStageCommand(player, player.EventRuleBrokerModel));

        Send(player => new CompletePortalCommand(player));
        Refuses("Current stage is not completed!", player => new CompletePortalCommand(player));
        // The chest of stage 2 gives 340 times 3, which is 1020, on top of 610. The refused second
        // attempt has added nothing.
        Assert.Equal((true, 1630), (Run.IsPortalCompleted, Player.MainInventory.GetAmountWithDefinitionId("Gold")));
        // The recruit was read from an earlier session, so the comparison goes by RefId and not by
        // object.
        Assert.DoesNotContain(
            Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey).Characters, character => character.RefId == recruit.RefId);
        session.Services.Time = Start + 2 * Hour;
        Send(player => new InitializeScheduledPortalCommand(player));
        Assert.Empty(Run.AcquiredCharacters.Characters);
    }

    /// <summary>Who has closed the game before an open chest finds the gate shut, and the next run begins at its start.</summary>
    [Theory]
    [InlineData(1, 610)]
    [InlineData(2, 1630)]
    public void AChestThatWasNotOpenedComesWithTheNextRun(int stages, int gold)
    {
        Send(player => new InitializeScheduledPortalCommand(player));
        // Marks the exit of stage 1 as done without walking there, which leaves its chest
        // unopened.
        session.Run(_ => Run.Nodes.First().FindNodeById("1.4.1")!.IsMissionCompleted = true);
        if (stages == 2)
        {
            Send(player => new AdvanceStageCommand(player, player.EventRuleBrokerModel));
            Send(player => new CompletePortalNodeCommand(player, "2.2.1", player.EventRuleBrokerModel));
        }
        var seed = GetSeed();
        // The first new run pays the chest left behind and moves the seed on by one. The second
        // finds nothing left, so gold and seed stay as they are. Four hours in all reach the third
        // and last window.
        foreach (var _ in new[] { 1, 2 })
        {
            session.Services.Time += 2 * Hour;
            Send(player => new InitializeScheduledPortalCommand(player));
            Assert.Equal((1, gold, seed + 1), (Run.CurrentStage, Player.MainInventory.GetAmountWithDefinitionId("Gold"), GetSeed()));
        }

        long GetSeed() => ((SeedModel)Player.Seed).GetSeed(SeedCategoryType.PortalRewards, ClaimGenericRewardsCommand.SeedId);
    }

    /// <summary>In hundredths. Of two fallen the second stands up, of three the first.</summary>
    [Theory]
    [InlineData(PortalNodeType.Heal, new[] { 70, 20, 0, 100 }, new[] { 100, 70, 0, 100 })]
    [InlineData(PortalNodeType.Resurrect, new[] { 0, 60, 0, 10 }, new[] { 0, 60, 100, 10 })]
    [InlineData(PortalNodeType.Resurrect, new[] { 0, 0, 0, 10 }, new[] { 100, 0, 0, 10 })]
    [InlineData(PortalNodeType.Resurrect, new[] { 70, 20, 20, 100 }, new[] { 70, 100, 20, 100 })]
    [InlineData(PortalNodeType.Resurrect, new int[0], new int[0])]
    public void NodesMendTheTeam(PortalNodeType node, int[] before, int[] after)
    {
        Send(player => new InitializeScheduledPortalCommand(player));
        session.Run(_ =>
        {
            foreach (var health in before)
            {
                // One character fills all places, as only health matters here. Scale means full
                // health, so 70 becomes 70 * Scale / 100.
                Run.CharacterStates.Add(new CharacterParticipation((InventoryItem)Player.MainInventory.Characters.First())
                {
                    HealthPercentage = FixedPoint.CreateWithInternalValue(health * FixedPoint.Scale / 100),
                });
            }
        });
        // Each command is sent to the other's node, for 1.2.1 heals and 1.2.2 resurrects. The
        // refusal must change no health and leave the right node open.
        Refuses("Expected node type", player => node == PortalNodeType.Heal
            ? new CompleteHealCharactersNodeCommand(player, "1.2.2", player.EventRuleBrokerModel)
            : new CompleteResurrectNodeCommand(player, "1.2.1", player.EventRuleBrokerModel));
        Assert.Equal(before, Healths());
        Send(player => node == PortalNodeType.Heal
            ? new CompleteHealCharactersNodeCommand(player, "1.2.1", player.EventRuleBrokerModel)
            : new CompleteResurrectNodeCommand(player, "1.2.2", player.EventRuleBrokerModel));
        // Healing adds 50 up to a limit of 100 and passes over the fallen: 70 becomes 100, 20
        // becomes 70 and 0 stays. Resurrection brings a single character to 100; with nobody
        // fallen it is one of the weakest, as in 70, 20, 20, 100. An empty team is accepted.
        Assert.Equal(after, Healths());

        // Rounds, because a cast alone would turn 69.99 into 69.
        int[] Healths() => [.. Run.CharacterStates.Select(state => (int)System.Math.Round((double)state.HealthPercentage * 100))];
    }

    /// <summary>Moments are minutes after the first start.</summary>
    [Theory]
    [InlineData("", 0, PortalScheduleState.ScheduledPortalStartable, 0)]
    [InlineData("", 50, PortalScheduleState.OnCooldown, 55)]
    [InlineData("", 100_000, PortalScheduleState.NoMorePortals, null)]
    [InlineData("learnt nothing", 0, PortalScheduleState.Tutorial, 0)]
    [InlineData("valve", 50, PortalScheduleState.TokensAvailable, 0)]
    [InlineData("begun", 45, PortalScheduleState.Continuable, 60)]
    [InlineData("begun", 46, PortalScheduleState.OnCooldown, 59)]
    [InlineData("begun, completed", 20, PortalScheduleState.OnCooldown, 85)]
    [InlineData("begun, valve", 20, PortalScheduleState.Continuable, 85)]
    [InlineData("begun", 105, PortalScheduleState.ScheduledPortalStartable, 0)]
    public void TheGateFollowsItsTimetable(string before, int minutes, PortalScheduleState state, int? minutesLeft)
    {
        // The windows open at minutes -15, 105 and 225 and last an hour. Waiting times thus count
        // towards 105: 55 from minute 50, and 85 from minute 20.
        if (before.Contains("begun")) Send(player => new InitializeScheduledPortalCommand(player));
        if (before.Contains("completed")) Run.SetPortalCompleted();
        if (before.Contains("valve")) session.Give("Valve");
        // Sets the checkpoint back from Completed, and the tutorial then goes before the open
        // window.
        if (before.Contains("learnt nothing")) Learn("Begun");

        // The moment is passed in, so the session's own clock stays at the start. Minute 45, the
        // end of the run, still belongs to it, and minute 46 does not. A running portal goes
        // before a token in hand.
        Assert.Equal(state, Player.SolvePortalScheduleState(session.Content, Start + minutes * Hour / 60, out var left));
        // Null in a row means that no further portal comes, which is reported as long.MaxValue.
        Assert.Equal(minutesLeft is { } expected ? expected * Hour / 60 : long.MaxValue, left);
    }

    /// <summary>Whoever has set the clock ahead and back again must not wait until it is that late.</summary>
    [Theory]
    [InlineData(true, PortalScheduleState.OnCooldown)]
    [InlineData(false, PortalScheduleState.Continuable)]
    public void AClockThatRanAheadIsForgotten(bool isCompleted, PortalScheduleState state)
    {
        session.Services.Time += 4 * Hour;
        Send(player => new InitializeScheduledPortalCommand(player));
        if (isCompleted) Run.SetPortalCompleted();
        session = new(session.Save(), CreateContent(), Start);
        Assert.Equal(state, Player.SolvePortalScheduleState(session.Content, Start, out _));
        // By the clock that ran ahead, the run would end 4¾ hours after the start. Were that end
        // kept, the run would still be open at this moment.
        Assert.NotEqual(PortalScheduleState.Continuable, Player.SolvePortalScheduleState(session.Content, Start + 2 * Hour, out _));
    }

    [Fact]
    public void AValveOpensTheCellarOnceAndNothingIsSpentInVain()
    {
        Refuses("The player holds no Valve", player => new InitializeTokenPortalCommand(player, "Valve"));
        session.Give("Valve");
        session.Give("RustyValve");
        // RustyValve is configured for Attic, which has no portal definition. The token must
        // outlast the refusal, as the count of 1 below shows.
        Refuses("Attic", player => new InitializeTokenPortalCommand(player, "RustyValve"));
        Send(player => new InitializeTokenPortalCommand(player, "Valve"));
        Assert.Equal(("Cellar", Start + 2 * Hour, 0, 1),
            (Run.Id, Run.EndTime, Player.MainInventory.GetAmountWithDefinitionId("Valve"), Player.MainInventory.GetAmountWithDefinitionId("RustyValve")));
        Refuses("The player holds no Valve", player => new InitializeTokenPortalCommand(player, "Valve"));
        Assert.Equal("Cellar", Run.Id);
    }

    /// <summary>A player who has learnt how it goes can still play the portal of the day.</summary>
    [Theory]
    [InlineData("Cellar", PortalScheduleState.ScheduledPortalStartable)]
    [InlineData("Kitchen", PortalScheduleState.OnCooldown)]
    public void OnlyTheLessonUsesUpNoWindow(string lesson, PortalScheduleState afterwards)
    {
        // Both cases play Cellar; they differ in whether the configuration names it as the
        // tutorial portal.
        session = new(session.Save(), CreateContent(lesson), Start);
        // Goes straight to the session, because the Send helper would rebuild the content with the
        // default lesson.
        session.Send(new InitializePortalCommand(Player, "Cellar"));
        session.Send(new CompletePortalNodeCommand(Player, "1.2.1", Player.EventRuleBrokerModel));
        session.Send(new CompletePortalCommand(Player));
        Assert.Equal(PortalScheduleState.OnCooldown, Player.SolvePortalScheduleState(session.Content, Run.EndTime, out _));
        // One millisecond after its end the lesson no longer holds the player back, while an
        // ordinary run still does.
        Assert.Equal(afterwards, Player.SolvePortalScheduleState(session.Content, Run.EndTime + 1, out _));
    }

    [Theory]
    [InlineData(PortalBattleType.Boss, "Currency{Gold(510),Points(4),Gem(2)}")]
    [InlineData(PortalBattleType.Normal, "Currency{Gold(101),Points(0)}")]
    public void RewardsGrowWithStageAndBattle(PortalBattleType battle, string reward)
    {
        var difficulty = Player.GetPortalDynamicDifficultyProvider(session.Content);
        // The base of 340 gold and 3 points is multiplied and cut down, not rounded: times 1.5 the
        // points are 4.5 and become 4, times 0.3 they are 0.9 and become 0. Gold times 0.3
        // likewise lands just under 102. The two gems of the boss are added unscaled.
        Assert.Equal(reward, PortalRewardBuilder.GetPortalRewardString(session.Content.GetPortalProvider(), difficulty, 1, battle, 1));
    }

    /// <summary>The service draws for itself, so the same player at the same moment is offered the same things everywhere.</summary>
    [Fact]
    public void ANodeAlwaysOffersTheSame()
    {
        // This moment lies far past the timetable, so the run is opened as the tutorial portal. It
        // is fixed together with the public id, because the offer depends on both.
        session.Services.Time = 1_799_038_800_000;
        session.Run(context => context.PublicId = Guid.Parse("00112233-4455-6677-8899-aabbccddeeff"));
        session.Send(new InitializeTutorialPortalCommand(Player));
        session.Run(_ => Offer());
        // These ids are pinned, so a change to the list of relics or to the way they are drawn can
        // alter them.
        Assert.Equal(["Relic4", "Relic6", "Relic9"], Run.PortalOptions.Select(option => option.RelicData!.Id));
        session.Send(new SelectPortalOptionCommand(Player, 1));
        session.Run(_ => Offer());
        // Relic6 was option 1 and has been taken, so the same node must not offer it again.
        Assert.DoesNotContain("Relic6", Run.PortalOptions.Select(option => option.RelicData!.Id));

        // The content has no battle node, so one is built by hand. Its tier Good is that of all
        // twelve relics.
        void Offer() => new PortalMissionNode("1.2.1", PortalNodeType.Battle)
        {
            Settings = new PortalMissionNodeSettings(PortalBattleType.Normal, "", ["Good"]),
        }.SetUpRelicOptions(Player, session.Content.GetPortalProvider(), new RelicOptionsGeneratorFactory(), null);
    }

    [Fact]
    public void ADrawnPortalCanBeWalked()
    {
        var portal = new PortalModel();
        PortalReader.ReadFromMermaidJson(portal, """
            ```mermaid
            graph LR;
              1.1.1-->1.2.1
              1.1.1 --> 1.2.2
              1.2.1 --> 2.1.1
              2.1.1 --> 2.2.1
            ```
            """);
        portal.StartWorkflows();
        // 1.2.1 leads on to stage 2 and 1.2.2 leads nowhere, and both count as exits of stage 1.
        Assert.Equal(["1.2.2", "1.2.1"], portal.Nodes.First().ExitNodes.Select(node => node.Id).OrderDescending());
        Assert.Equal(["1 - 2"], portal.Edges.Select(edge => edge.Id));
        Assert.Equal("2", portal.ExitNodes.Single().Id);
        // An arrow must not skip a stage, as this one does from 1 to 3.
        Assert.Throws<ArgumentException>(() => PortalReader.ReadFromMermaidJson(new PortalModel(), "1.1.1 --> 3.1.1"));
        Assert.Throws<ArgumentException>(() => PortalReader.ReadFromMermaidJson(new PortalModel(), "1.1.1 --> 1.2.12"));
    }

    void Learn(string checkpoint) => session.Send(new SetTutorialCheckpointCommand(Player.MainInventory, "Gate", checkpoint));

    /// <summary>Every command meets a game that was just started.</summary>
    void Send(Func<PlayerModel, ModelCommand> command)
    {
        // Hands the clock on, so that time moved by a test is kept. The content is built anew with
        // the default lesson.
        session = new(session.Save(), CreateContent(), session.Services.Time);
        // The command is built only now, from the player of the new session; one built earlier
        // would act on the old.
        session.Send(command(Player));
    }

    /// <summary>
    /// Stays in the current session, so anything a refused command had changed would be saved by
    /// the next Send and show up later. The command is built inside the check, so a refusal by its
    /// constructor counts too.
    /// </summary>
    void Refuses(string reason, Func<PlayerModel, ModelCommand> command) =>
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => session.Send(command(Player))).ToString());

    static FakeContent CreateContent(string lesson = "Kitchen")
    {
        // Each window opens on an even hour, two hours after the one before, and closes an hour
        // later. The last ends 4¾ hours after the start, which limits how far a test can move the
        // clock.
        var schedule = string.Join(",", Enumerable.Range(0, 3).Select(i => $$"""
            { 'Id': 'Kitchen{{i}}', 'PortalId': 'Kitchen', 'StartDate': {{Start - Hour / 4 + 2 * i * Hour}}, 'EndDate': {{Start + Hour * 3 / 4 + 2 * i * Hour}},
              'RelicOptions': 'BlockExactDuplicates' }
            """));
        // Alike but for their number, so that no relic is favoured by its tier.
        var relics = string.Join(",", Enumerable.Range(0, 12).Select(i => $$"""
            { 'Id': 'Relic{{i}}', 'Name': 'Relic{{i}}', 'Tier': 'Good', 'ArtAssetId': 'a', 'TargetValue': 'Attack', 'ApplyAtSteps': 'GemAttack',
              'RelicNameLocalizationId': 'n', 'RelicDescriptionLocalizationId': 'd' }
            """));
        // A node's full name is the number of its stage within the run followed by its Id: 2.1 of
        // Kitchen1 is 1.2.1. Kitchen2 is the second stage of Kitchen but the first of Cellar, so
        // its exit is 2.2.1 in one and 1.2.1 in the other. ConnectionsTo refers to NodeNumber, not
        // to Id.
        return new FakeContent()
            .WithConfig(PortalConfig.MinimumPortalPlayTime, Hour / 4)
            .WithConfig(PortalConfig.TutorialEnd, "Gate")
            .WithConfig(PortalConfig.TutorialPortalId, lesson)
            .WithConfig(PortalConfig.TutorialDuration, 2 * Hour)
            .WithConfig(PortalConfig.AddCharacterOptionCount, 3L)
            .WithConfig(PortalConfig.TokenPortal("Valve"), "Cellar")
            .WithConfig(PortalConfig.TokenDuration("Valve"), 2 * Hour)
            .WithConfig(PortalConfig.TokenPortal("RustyValve"), "Attic")
            .WithConfig(PortalConfig.TokenDuration("RustyValve"), 2 * Hour)
            .WithGameData("""
                'CurrencyDefinition': [{ 'Id': 'Gold' }, { 'Id': 'Gem' }, { 'Id': 'Points' }, { 'Id': 'Valve', 'Tags': 'PortalToken' }, { 'Id': 'RustyValve' }]
                """)
            .With("JsonFeatureUnlockData", new FeatureUnlockProvider(ContentReader.Read<FeatureUnlockContainer>("""
                {'FeatureUnlockDefinition': [{'Id': 'Portal', 'Feature': 'Portal', 'MasterEnabled': true}, {'Id': 'Pity', 'Feature': 'GachaPity'}, {'Id': 'AutoPromotion', 'Feature': 'AutoPromotion'}]}
                """)))
            .With("JsonBrenmoorHeroesData", Stub.Of<IBrenmoorHeroesProvider>())
            .With("JsonPortalData", new PortalProvider(ContentReader.Read<PortalContainer>($$"""
                {
                  'PortalDefinition': [{ 'Id': 'Kitchen', 'Stages': 'Kitchen1,Kitchen2' }, { 'Id': 'Cellar', 'Stages': 'Kitchen2' }],
                  'StageDefinition': [
                    { 'Id': 'Kitchen1', 'Data': [
                      { 'Id': '1.1', 'NodeNumber': 1, 'NodeType': 'Start', 'EntryNode': true, 'ConnectionsTo': [2, 3] },
                      { 'Id': '2.1', 'NodeNumber': 2, 'NodeType': 'Heal', 'ConnectionsTo': [4] },
                      { 'Id': '2.2', 'NodeNumber': 3, 'NodeType': 'Resurrect', 'ConnectionsTo': [4] },
                      { 'Id': '3.1', 'NodeNumber': 4, 'NodeType': 'AddCharacter', 'ConnectionsTo': [5], 'Settings': { 'Tiers': ['Good'], 'LevelRange': [0, 3] } },
                      { 'Id': '4.1', 'NodeNumber': 5, 'NodeType': 'Portal', 'ExitNode': true }] },
                    { 'Id': 'Kitchen2', 'Data': [
                      { 'Id': '1.1', 'NodeNumber': 1, 'NodeType': 'Start', 'EntryNode': true, 'ConnectionsTo': [2] },
                      { 'Id': '2.1', 'NodeNumber': 2, 'NodeType': 'Portal', 'ExitNode': true }] }],
                  'RelicDefinition': [{{relics}}],
                  'PortalScheduleDefinition': [{{schedule}}],
                  'PortalDynamicDifficultyDefinition': [
                    { 'Id': '1', 'AverageHeroLevel': 1, 'GlobalEnemyLevelOffset': 2, 'CharacterLevelBase': 4, 'RewardBase': 'Currency{Gold(340),Points(3)}' }],
                  'PortalDynamicRewardDefinition': [
                    { 'Id': '1N', 'PortalStage': 1, 'StageNodeType': 'Normal', 'RewardMultiplier': 0.3 },
                    { 'Id': '1B', 'PortalStage': 1, 'StageNodeType': 'Boss', 'RewardMultiplier': 1.5, 'NonScalableRewards': 'Currency{Gem(2)}' },
                    { 'Id': '1C', 'PortalStage': 1, 'StageNodeType': 'Chest', 'RewardMultiplier': 1.5 },
                    { 'Id': '2C', 'PortalStage': 2, 'StageNodeType': 'Chest', 'RewardMultiplier': 3 }]
                }
                """)));
    }
}
