/*
 * Walks the shipped moor campaigns with MoorWalker and commands, and checks maps, quests, fights,
 * fairs, saves and support orders. Most tests call Begin for a trained player at the moor, open a
 * campaign through a walker, act, and compare the models. Reload saves and restarts the session at
 * a fixed time. It returns a new session, so walkers, campaigns and models taken from the old one
 * have to be fetched again. The content is loaded once and shared by all tests.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>The moor as it ships, crossed by commands alone.</summary>
public sealed class MoorTests
{
    /// <summary>
    /// Each Reload sets the clock to this moment, so that two runs of the same steps do not differ
    /// by the time at which they ran.
    /// </summary>
    const long Load = 1_700_000_038_000;

    /// <summary>
    /// Shared by all tests of the class, so none of them may change it.
    /// </summary>
    static readonly IContentManager s_content = ShippedContent.Load();

    [Fact]
    public void WhatShipsIsWhatIsDrawn()
    {
        foreach (var (name, text) in MapKit.MoorWriter.WriteAll())
            Assert.True(text == File.ReadAllText(Path.Combine(ShippedContent.Folder, "JsonAdventureData", "stages", name)), $"{name} differs from its drawing. maps/README.md tells how to write it anew.");
    }

    [Fact]
    public void BothCampaignsLeadToTheirEndAndEndAlikeEverywhere()
    {
        // Both plays begin from the same saved bytes. Two calls of Begin without a save could
        // differ before the first step.
        var start = new PlayerSession(content: s_content).Save();
        var first = Play(start, out var session);
        Assert.Equal(first, Play(start, out _));

        Assert.Equal([100.0, 100.0], new[] { "CampaignBread", "CampaignPost" }
            .Select(id => (double)session.Player.AdventureModel!.GetCampaignDetailsModel(id).CampaignDetails.CompletionPercentage));
        // Counted after both campaigns are finished and their rewards claimed.
        Assert.Equal(2, session.Inventory.GetAmountWithDefinitionId("PortalToken"));

        static string Play(byte[] start, out PlayerSession session)
        {
            session = Begin(start);
            foreach (var campaign in new[] { "CampaignBread", "CampaignPost" })
            {
                var walker = new MoorWalker(session, campaign).Open();
                Assert.True(walker.ExploreStage());
                // The portal leads to the second stage, where the game is reloaded. Going back and
                // forth once more shows that both portals still work after loading, and only then
                // is the second stage explored.
                walker.Leave(AdventureNodeType.Portal);
                session = Reload(session);
                walker = new MoorWalker(session, campaign).Open();
                walker.Leave(AdventureNodeType.PortalBackward);
                walker.Leave(AdventureNodeType.Portal);
                Assert.True(walker.ExploreStage());
                walker.Leave(AdventureNodeType.End);
                walker.ClaimRewards();
                session = Reload(session);
            }
            session.Save();
            // The files are sorted by ordinal name, because neither dictionary order nor culture
            // may decide the result. Each file has its own line, so a difference points to the
            // file that caused it.
            return string.Join('\n', session.Services.Saved.OrderBy(file => file.Key, StringComparer.Ordinal).Select(file => $"{file.Key} {Convert.ToHexString(file.Value)}"));
        }
    }

    /// <summary>Its two ways down do not lead back. Whoever takes the same one twice has still seen one end.</summary>
    [Fact]
    public void TheThirdBookIsReadTwice()
    {
        var session = Begin();
        // The heroes are given before Train, or they would stay at the rarity and level they come
        // with.
        foreach (var hero in new[] { "Hero_OldCorrigan", "Hero_FatherYarrow", "Hero_WeatherAgnes", "Hero_VesperQuill", "Hero_LadyTarn" }) session.Give(hero);
        Train(session);
        // The third book wants progress in the books before it. Their percentage is written
        // directly instead of playing them through.
        foreach (var id in new[] { "CampaignBread", "CampaignPost" }) session.Player.AdventureModel!.GetCampaignDetailsModel(id).CampaignDetails.CompletionPercentage = 100;
        List<int> done = [];
        foreach (var way in new[] { "WarmStairs", "WarmStairs", "WetStairs" })
        {
            var walker = new MoorWalker(session, "CampaignHill").Open();
            // The first round plays the campaign as it was opened, and later ones have to restart
            // it. The check below then proves that a restart also takes back the mark that it is
            // over.
            if (done.Count > 0) session.Send(new RestartAdventureCampaignCommand(session.Player.AdventureModel!, "CampaignHill", session.Player.TeamSelection));
            Assert.False(session.Player.AdventureModel!.GetCampaignDetailsModel("CampaignHill").CampaignDetails.IsOver);
            Assert.True(walker.ExploreStage());
            walker.Leave(AdventureNodeType.Portal, way);
            // A stage reached by the stairs has no portal back, so the other way can only be seen
            // after a restart.
            Assert.Empty(walker.Campaign.CurrentStage.MapModel.GetNodesOfType(AdventureNodeType.PortalBackward));
            Assert.True(walker.ExploreStage());
            walker.Leave(AdventureNodeType.End);
            walker.Leave(AdventureNodeType.End);
            Assert.True(session.Player.AdventureModel!.GetCampaignDetailsModel("CampaignHill").CampaignDetails.IsOver);
            walker.ClaimRewards();
            done.Add((int)walker.Campaign.Completion.GetPercentage());
        }
        // The second round takes the same stairs and adds nothing, so it stays at 57. The other
        // stairs bring the missing part. The cast drops fractions.
        Assert.Equal([57, 57, 100], done);
        Assert.Equal(["KilnRoom", "Cistern"], new MoorWalker(Reload(session), "CampaignHill").Open().Campaign.EndedStageIds);
        Assert.Equal(2, session.Inventory.GetAmountWithDefinitionId("PortalToken"));
    }

    [Fact]
    public void ALostFightGoesOnWhereItEnded()
    {
        var session = Begin();
        var walker = new MoorWalker(session, "CampaignBread").Open();
        var campaign = walker.Campaign;
        // The team is cut down to one hero, whose level is then set to 2 so that the fight is
        // lost.
        walker.Fights.Team.Add("Hero_MossieCrake");
        SetLevels(session, 2);
        Assert.True(walker.Fights.ChooseTeam(campaign));
        var hero = campaign.BattleTeam(session).Characters.Single();
        // A flight stores no state for the enemies, while the defeat below does. The order
        // matters, because afterwards the state is there.
        Assert.Equal(EndCondition.Flee, walker.Fights.Fight(campaign, "PeatRoad_CatsInTheHeather", flees: true));
        Assert.Null(campaign.EnemyGridStateStorage.FindEnemyGridStateForBattleStep("PeatRoad_CatsInTheHeather.1"));
        Assert.Equal(EndCondition.Defeat, walker.Fights.Fight(campaign, "PeatRoad_CatsInTheHeather"));
        Assert.Equal(0, campaign.CharacterStatsProvider.GetNormalizedCharacterHealthByRefId(hero.RefId));
        // The enemies who outlived the defeat are counted before reloading. The quest counts the
        // fallen, so both numbers together describe the first wave.
        var survivors = campaign.EnemyGridStateStorage.FindEnemyGridStateForBattleStep("PeatRoad_CatsInTheHeather.1")!.ModelInfo.Count;
        var fallen = FindQuest(campaign, "BreadSmall").CurrentProgress;

        session = Reload(session);
        SetLevels(session, 60);
        walker = new MoorWalker(session, "CampaignBread").Open();
        Assert.True(walker.Fights.Win(walker.Campaign, "PeatRoad_CatsInTheHeather"));
        // The hero who fell has no health left and may not be picked again after loading.
        Assert.DoesNotContain(hero.RefId, walker.Campaign.BattleTeam(session).Characters.Select(member => member.RefId));
        // Nine enemies fall in all, and four of them come after the first wave, which therefore
        // has five. If two fell in the lost fight, three survive, and 3 + 4 equals 9 - 2. Fighting
        // the whole wave anew would push the quest past 9.
        Assert.Equal((9, survivors + 4), (FindQuest(walker.Campaign, "BreadSmall").CurrentProgress, 9 - fallen));
        Assert.Null(walker.Campaign.EnemyGridStateStorage.FindEnemyGridStateForBattleStep("PeatRoad_CatsInTheHeather.1"));
    }

    [Fact]
    public void WhatWasEarnedStaysWhenACampaignBeginsAnew()
    {
        var session = Begin();
        var walker = new MoorWalker(session, "CampaignBread").Open();
        Assert.True(walker.ExploreStage());
        // Completion and fog are noted before the restart, since these two have to survive it.
        var before = walker.Campaign.Completion.GetPercentage();
        var fog = walker.Campaign.FogTileIndexProvider.GetFogTileIndices().Count();
        var adventure = session.Player.AdventureModel!;

        session.Send(new RestartAdventureCampaignCommand(adventure, "CampaignBread", session.Player.TeamSelection));
        session = Reload(session);
        walker = new MoorWalker(session, "CampaignBread").Open();

        var campaign = walker.Campaign;
        var map = campaign.CurrentStage.MapModel;
        Assert.Equal((before, fog), (campaign.Completion.GetPercentage(), map.GetFogTileIndices().Count()));
        Assert.Contains(map.GetVisibleNodes(), node => node.Id == "PeatRoad_BreadOven");
        // Seen places stay in view, but what was reached, gathered, won or wounded begins again:
        // tiles, relics, allies, fights and health.
        Assert.False(map.TileGrid.HasFlags(map.GetNode("PeatRoad_HollowOak").Coordinates, AdventureTileFlags.Interactable));
        Assert.Empty(campaign.RelicStorage.AcquiredRelics);
        Assert.Empty(session.Player.AdventureModel!.GetAllyInventory("CampaignBread").Characters);
        Assert.False(map.GetNode("PeatRoad_CatsInTheHeather").IsNodeCompleted);
        Assert.Equal(1, campaign.CharacterStatsProvider.GetNormalizedCharacterHealthByRefId(session.Inventory.Characters.First().RefId));
        // Read after the restart and before exploring again. The second walk may not raise it, or
        // rewards could be claimed twice.
        var claimed = campaign.RewardsModel.ClaimedStepRewardCount;
        Assert.True(walker.ExploreStage());
        Assert.Equal(claimed, campaign.RewardsModel.ClaimedStepRewardCount);
    }

    /// <summary>Seven rewards and five quests count alike, to the last digit: the next book opens at half.</summary>
    [Theory]
    [InlineData(1, 546_100)]
    [InlineData(5, 2_730_600)]
    [InlineData(6, 3_276_800)]
    [InlineData(12, 6_553_600)]
    public void EverythingThatIsDoneCounts(int done, int expected)
    {
        var session = Begin();
        var campaign = new MoorWalker(session, "CampaignBread").Open().Campaign;
        session.Run(context =>
        {
            // Up to seven things are claimed rewards, and what goes beyond seven is done as
            // quests. Taking a negative number of quests takes none, so 5 means five rewards and
            // 12 means seven rewards and five quests.
            for (var i = 0; i < Math.Min(done, 7); i++) campaign.RewardsModel.SetRewardsClaimedFromStep("", "", $"{i}");
            foreach (var quest in new[] { "BreadFog", "BreadSmall", "BreadGates", "BreadNeighbours", "BreadThief" }.Take(done - 7))
            {
                // Opening the campaign may have started some quests already, and FindQuest needs
                // exactly one of each.
                if (!campaign.QuestList.HasQuest(quest))
                    campaign.QuestList.StartQuest(s_content.GetAdventureData().GetAdventureQuestDefinition(quest));
                FindQuest(campaign, quest).CurrentProgress = 100;
            }
        });
        Assert.Equal(expected, campaign.Completion.GetPercentage().Value);
    }

    /// <summary>A camp mends whoever can stand, a kettle fire raises the fallen.</summary>
    [Fact]
    public void WoundsMendByHalf()
    {
        var session = Begin();
        var campaign = new MoorWalker(session, "CampaignBread").Open().Campaign;
        var heroes = session.Inventory.Characters.Take(3).ToList();
        // The persister is given a small model that carries the hero's RefId and the wanted
        // health, so no fight is needed to wound anybody.
        foreach (var (hero, health) in heroes.Zip((FixedPoint[])[0.25, 0.75, 0])) campaign.CharacterStatsPersister.PersistCharacterHealth(new Wounded(health) { RefId = hero.RefId });
        session.Send(new HealAdventureCharactersCommand(campaign));
        // The camp adds a half and stops at the whole: 0.25 becomes 0.75, and 0.75 becomes 1. A
        // hero at 0 stays there.
        Assert.Equal([0.75, 1.0, 0], Health());
        // Only the third hero is down, so the random choice has a single candidate, who comes back
        // with full health.
        session.Send(new ReviveRandomAdventureCharacterCommand(campaign));
        Assert.Equal([0.75, 1.0, 1], Health());

        IEnumerable<double> Health() => heroes.Select(hero => (double)campaign.CharacterStatsProvider.GetNormalizedCharacterHealthByRefId(hero.RefId));
    }

    sealed class Wounded(FixedPoint health) : Orlend.Sdk.ModelFramework.Model, INormalizedCharacterStatsModel
    {
        public FixedPoint GetNormalizedHealth() => health;

        public FixedPoint GetNormalizedMana() => 0;
    }

    /// <summary>Whoever has started the game before the moor was open holds an adventure without campaigns.</summary>
    [Fact]
    public void ASaveFromBeforeOpensTheMoor()
    {
        // The saved text has no campaign progress at all, only an empty set of ally inventories
        // and a RefId.
        var adventure = new JsonSerializer().Deserialize<AdventureModel>("{\"_allyInventories\":{},\"RefId\":42}"u8.ToArray())!;
        var definitions = s_content.GetAdventureData();
        Begin().Run(context => adventure.InitializeCampaignProgressModels(
            definitions, new CampaignProgressModelFactory(context.ModelService, definitions), context.ModelService));
        // The order is compared as well as the names.
        Assert.Equal(["CampaignBread", "CampaignPost", "CampaignHill"], adventure.CampaignProgress.Keys);
    }

    [Fact]
    public void TheFairComesFourTimesAYear()
    {
        var session = Begin();
        Assert.True(new MoorWalker(session, "CampaignBread").Open().ExploreStage());
        var player = session.Player;
        var adventure = player.AdventureModel!;
        var fair = s_content.GetAdventureData().GetEventCampaignDefinition("FoggyFair_202706");
        // The session's clock does not yet lie within a fair, so none can be created.
        Refuses(new CreateEventCampaignCommand(adventure, player.AvailabilityResolver, player, player.TeamSelection), "isn't ongoing");

        // The very first moment of the fair is enough to create it.
        session.Services.Time = fair.StartDate;
        session.Send(new CreateEventCampaignCommand(adventure, player.AvailabilityResolver, player, player.TeamSelection));
        Refuses(new CreateEventCampaignCommand(adventure, player.AvailabilityResolver, player, player.TeamSelection), "already exists");
        session.Send(new StartAdventureEventCampaignCommand(adventure, fair.Id, player.TeamSelection, player.AvailabilityResolver));
        // The conversion rounds to the nearest whole number instead of cutting off. A level of 1
        // would make the check below say little, because the offset would be 0.
        var level = Convert.ToInt32(player.GetAverageHeroLevel(s_content.GetConfigProvider()));
        Assert.NotEqual(1, level);
        // Allies take the average level of the heroes, and enemies are raised by one less. An
        // average of 60 would give 60 and 59.
        Assert.Equal((level, level - 1), (adventure.EventProgressModel!.AllyBaseLevel, adventure.EventProgressModel.EnemyDifficultyOffset.EnemyLevelOffset));
        session.Send(new RestartEventCampaignCommand(adventure, player.TeamSelection, player.AvailabilityResolver, player));
        Assert.Equal(level, adventure.EventProgressModel.AllyBaseLevel);

        // The end date itself is already too late.
        session.Services.Time = fair.EndDate;
        Refuses(new ContinueAdventureEventCampaignCommand(adventure, fair.Id, player.AvailabilityResolver), "requirement is not met");
        session.Services.Time = s_content.GetAdventureData().GetEventCampaignDefinition("FoggyFair_202709").StartDate;
        // The next fair moves into the container of the last one, so its RefId has to stay the
        // same while the campaign in it changes.
        var container = adventure.EventCampaignContainer!.RefId;
        session.Send(new CreateEventCampaignCommand(adventure, player.AvailabilityResolver, player, player.TeamSelection));
        Assert.Equal((container, "ECampaign_202709"), (adventure.EventCampaignContainer.RefId, adventure.EventProgressModel.CampaignDefinitionId));
        session = session.Restart();
        // After a restart the event container is loaded by a call of its own before its progress
        // can be read.
        session.Load(session.Player.AdventureModel!.EventCampaignContainer!);
        Assert.Equal("FoggyFair_202709", session.Player.AdventureModel.EventProgressModel!.CurrentStageId);

        // Assert.Throws wants exactly SdkException and no derived type. The reason for the refusal
        // is in the exception inside it.
        void Refuses(ModelCommand command, string reason) =>
            Assert.Contains(reason, Assert.Throws<SdkException>(() => session.Send(command)).InnerException!.Message);
    }

    /// <summary>Nobody can go back there. A task that content has dropped meanwhile keeps nobody from the new one.</summary>
    [Fact]
    public void TheNextFairPaysWhatTheLastOneOwes()
    {
        var session = Begin();
        OpenFair("FoggyFair_202706");
        session.Run(_ =>
        {
            var fair = session.Player.AdventureModel!.EventProgressModel!;
            var asked = s_content.GetAdventureData().GetAdventureQuestDefinitions().Where(quest => quest.Id is "FairTickets" or "BreadFog" or "PostFog").ToList();
            // The added quest exists in no content. It has to stay in the old fair's list without
            // stopping the next fair from opening.
            foreach (var quest in asked.Append(new("Forgotten", GameEvent.AdventureClearFog, "", "Currency{Coins(1)}", 1))) fair.QuestList.StartQuest(quest);
            // PostFog is kept one step behind the others, so an unfinished quest is among those
            // that are settled.
            foreach (var quest in fair.QuestList.QuestProgresses) quest.CurrentProgress = quest.Id == "PostFog" ? 14 : 15;
            // This reward counts as claimed and may not be paid again when the fair is replaced.
            FindQuest(fair, "BreadFog").RewardsClaimed = true;
            session.Player.AdventureModel.EventCampaignDetailsModel!.CampaignDetails.CompletionPercentage = 100;
        });
        session = Reload(session);
        // The container is loaded again first, because the next fair settles what the old progress
        // in it still owes.
        session.Load(session.Player.AdventureModel!.EventCampaignContainer!);
        OpenFair("FoggyFair_202709");
        // Ten for the tickets, twenty and sixty diamonds for a fair in which nothing is left to do.
        Assert.Equal((30, 160, 0), (Amount("EventToken"), Amount("Diamonds"), Amount("Dust")));
        // Nothing was done in the second fair, so the third one has nothing to settle, and the
        // first is not paid twice.
        OpenFair("FoggyFair_202712");
        Assert.Equal(30, Amount("EventToken"));

        long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

        void OpenFair(string id)
        {
            var player = session.Player;
            session.Services.Time = s_content.GetAdventureData().GetEventCampaignDefinition(id).StartDate;
            session.Send(new CreateEventCampaignCommand(player.AdventureModel!, player.AvailabilityResolver, player, player.TeamSelection));
        }
    }

    [Fact]
    public void FogLiftsAroundATileAndQuestsHearWhatComesToLight()
    {
        var session = Begin();
        var campaign = new MoorWalker(session, "CampaignBread").Open().Campaign;
        var map = campaign.CurrentStage.MapModel;
        var adventure = session.Player.AdventureModel!;
        Assert.Equal(AdventureTileFlags.None, map.TileGrid.TileFlags[72]);
        // The walk goes up to the lever, and what refuses it afterwards is the fog and not the
        // distance. The clearing of (5,3) fails too, since no fog lies next to it.
        session.Send(new MoveToAdventureTileCommand(adventure, campaign, new TilePath([new(5, 3), new(5, 2), new(5, 1)])));
        Refuses(new TriggerPuzzleCommand(adventure, "PeatRoad_TollLever", campaign.CurrentStage.PuzzleModel, map, campaign.QuestList, campaign), "The node is under fog.");
        Refuses(new ClearFogCommand(adventure, campaign, new TileIndex(5, 3)), "None of the fog tiles are neighbours");

        // The copy is taken before clearing. Except keeps the order of its first list, so the
        // lifted tiles can be compared as one text.
        var fog = map.GetFogTileIndices().ToList();
        session.Send(new ClearFogCommand(adventure, campaign, new TileIndex(5, 4)));
        Assert.Equal(
            "(3,3) (3,4) (4,4) (5,4) (6,4) (7,4) (3,5) (4,5) (5,5) (6,5) (4,6) (5,6) (6,6)",
            string.Join(' ', fog.Except(map.GetFogTileIndices())));
        // Thirteen tiles came free, but the quest counts the clearing once.
        Assert.Equal(1, FindQuest(campaign, "BreadFog").CurrentProgress);
        Refuses(new MoveToAdventureTileCommand(adventure, campaign, new TilePath([new(13, 1)])), "Path is not valid to (13,1)");

        void Refuses(ModelCommand command, string reason) =>
            Assert.Contains(reason, Assert.Throws<SdkException>(() => session.Send(command)).InnerException!.Message);
    }

    [Fact]
    public void TheSameRelicsLieInTheBagsEverywhere()
    {
        var session = Begin();
        session = Reload(session);
        // Reload has set the clock to a fixed time by now. The relics are compared by name and
        // order, so a change in how they are drawn shows here.
        var relics = new MoorWalker(session, "CampaignBread").Open().Campaign.RelicStorage;
        relics.FindRelicsForBag("First");
        relics.FindRelicsForBag("Second");
        Assert.Equal(
            "LastBiscuit FirstPrizeEggCup MayorsUmbrella HonestScales BallroomHorn ThimbleCrown",
            string.Join(' ', new[] { "First", "Second" }.SelectMany(relics.GetRelicsFoundForBag).Select(relic => relic.Id["AdventureRelic_".Length..])));
    }

    /// <summary>Support would be told that all is well, and the player's game would do nothing.</summary>
    [Fact]
    public void SupportHearsWhatCannotBeRepaired()
    {
        const string Id = "CampaignBread";
        var session = Begin();
        var adventure = session.Player.AdventureModel!;
        // Before the campaign has been opened there is nothing to reset, and the order says so
        // instead of passing.
        Assert.Equal("The player has not started CampaignBread", new ResetCampaignSupportCommand(adventure, Id).FindObstacle());
        new MoorWalker(session, Id).Open();
        SupportCommand[] orders =
        [
            new ResetCampaignSupportCommand(adventure, Id), new CompleteQuestSupportCommand("BreadFog", adventure, Id), new CompleteQuestSupportCommand("Nothing", adventure, Id),
            new CompleteNodeSupportCommand(adventure, Id, "Nowhere"), new ModifyPlayerAlliesSupportCommand("", "", adventure, Id),
        ];
        // The answers stand in the order of the orders above, and null means that nothing is in
        // the way. The orders are only asked here and not executed.
        Assert.Equal(
            [null, null, "The player has no quest with id Nothing", "Node not found with ID Nowhere", "There is nothing to change"], orders.Select(order => order.FindObstacle()));
    }

    /// <summary>What customer support asks for happens when the campaign is opened next: a new beginning first, the rest after it, and everything once.</summary>
    [Fact]
    public void SupportRepairsACampaignOnce()
    {
        const string Id = "CampaignBread", Scales = "AdventureRelic_HonestScales", Crown = "AdventureRelic_ThimbleCrown", Biscuit = "AdventureRelic_LastBiscuit";
        var session = Begin();
        var walker = new MoorWalker(session, Id).Open();
        var adventure = session.Player.AdventureModel!;
        session.Run(new CompleteNodeSupportCommand(adventure, Id, "PeatRoad_CatsInTheHeather").Execute);
        // The double space yields an empty ID, which is logged and passed over, so the crown
        // behind it is still added. Spoon is unknown, and the biscuit after it is not added.
        session.Run(new ModifyPlayerRelicsSupportCommand($"{Scales}  {Crown} Spoon {Biscuit}", "", adventure, Id).Execute);
        session.Run(new ResetCampaignSupportCommand(adventure, Id).Execute);
        // Executing an order only stores it. The campaign that is open now has to stay as it was.
        Assert.Empty(walker.Campaign.RelicStorage.AcquiredRelics);
        session = Reload(session);
        walker = new MoorWalker(session, Id);

        // The first visit carries out the orders, and the second has to find the same state. The
        // reset was ordered last, yet the completed node and the relics are there, so it did not
        // wipe them out.
        for (var visits = 0; visits < 2; visits++)
        {
            walker.Open();
            Assert.True(walker.Campaign.GetNode("PeatRoad_CatsInTheHeather").IsNodeCompleted);
            Assert.Equal([Scales, Crown], walker.Campaign.RelicStorage.AcquiredRelics.Select(relic => relic.Id));
        }
        // Each error appears once in spite of two visits, which shows that the orders were not
        // carried out a second time.
        Assert.Equal(
            ["Error: Trying to add relic with empty ID", "Error: Trying to add relic with ID Spoon but relic with that ID does not exist"],
            session.Services.Log.Errors);
    }

    /// <summary>A strong player who is past the story, on the shore of the moor.</summary>
    static PlayerSession Begin(byte[]? saved = null)
    {
        var session = new PlayerSession(saved, s_content);
        session.Run(context =>
        {
            // Story progress is written directly, before the hero model is set up and the moor is
            // reached.
            var story = session.Player.StoryProgressModel.DefaultDifficultyProgress;
            (story.CurrentChapterNumber, story.CurrentMissionNumber) = (5, 8);
        });
        Train(session);
        session.Run(new InitializeBrenmoorHeroModelCommand(session.Player));
        MoorWalker.Arrive(session);
        return session;
    }

    /// <summary>As far as everybody can rise.</summary>
    static void Train(PlayerSession session)
    {
        session.Run(context =>
        {
            var upgrades = context.ContentManager.GetCharacterUpgradeProvider();
            // Rarity is raised before the levels, because SetLevels allows no more than the hero's
            // rarity does.
            foreach (var hero in session.Inventory.Characters) hero.SetRarityAndUpdateCharacterNonSerializedFields(upgrades.GetMaxRarity(hero.Tier), upgrades);
        });
        SetLevels(session, 60);
    }

    static PlayerSession Reload(PlayerSession session)
    {
        session.Services.Time = Load;
        session = session.Restart();
        // The track's dependencies are not in the save and are set up anew before the moor is
        // entered.
        session.Run(new InitializeBrenmoorHeroDependenciesCommand(session.Player));
        MoorWalker.Arrive(session);
        return session;
    }

    static void SetLevels(PlayerSession session, int level) => session.Run(context =>
    {
        var upgrades = context.ContentManager.GetCharacterUpgradeProvider();
        foreach (var hero in session.Inventory.Characters)
            hero.SetLevelAndUpdateCharacterNonSerializedFields(Math.Min(level, upgrades.GetMaxLevel(hero.Rarity)), upgrades);
    });

    /// <summary>
    /// Fails when the campaign has not started the quest or holds it twice.
    /// </summary>
    static CampaignQuestProgress FindQuest(CampaignProgressModel campaign, string id) =>
        campaign.QuestList.QuestProgresses.Single(quest => quest.Id == id);
}

static class MoorTestExtensions
{
    public static BattleTeamSelectionModel BattleTeam(this CampaignProgressModel campaign, PlayerSession session) =>
        session.Player.TeamSelection.GetBattleTeam(campaign.BattleTeamId);
}
