/*
 * Walks the story screens from the map through team selection to the results, without playing a
 * battle out. The constructor registers the services and steps frames until the map stands; the
 * tests then shape the player through commands, touch buttons by name, and read texts, view models
 * or the stack of states. Progress changed while the map is open is picked up by leaving for the
 * roster and coming back. EndBattle puts a result on the current mission and goes straight to the
 * results. Time passes through Step, so whatever needs frames is checked after it.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>A new player on the road through the first chapter, with the game's own content and screens.</summary>
public sealed class StoryRoadTests : IDisposable
{
    readonly ScreenWorld screens = new("Story", "StoryChapterSelection", "MissionDetails", "TeamSelection", "MissionResults", "ResourcesHud", "Bottom");
    readonly PlayerModel player;

    public StoryRoadTests()
    {
        player = screens.Join();
        var services = screens.Services;
        var content = services.GetSingleton<CommandPipeline>()!.ContentManager!;
        var texts = ShippedTexts.Provide(ShippedContent.GetTexts(ShippedContent.Load()));
        var heroes = new BrenmoorHeroManager();
        // The shipped texts and the hero manager may take the place of services registered before
        // them, which is what allowOverWrite permits.
        services
            .RegisterSingleton(texts).RegisterSingleton<ILocalizationProvider>(texts, allowOverWrite: true)
            .RegisterSingleton<ICharacterLevelResolver>(heroes, allowOverWrite: true)
            .RegisterSingleton(content.GetStoryProvider()).RegisterSingleton(player.StoryProgressModel)
            .RegisterSingleton<ICorvelPopupController>(new CorvelPopupController())
            .RegisterSingleton<IClientCommandFilter>(new CompoundClientCommandFilter());
        var profiles = new PlayerDiscoveryController();
        profiles.Initialize(services.GetSingleton<CommandPipeline>()!, CancellationToken.None);
        var (diaries, neighbours) = (new DiaryInitializationStrategy(), new Neighbours());
        services.RegisterSingleton(profiles).RegisterSingleton(neighbours);
        // Injection waits until the registrations are done, so that these objects can find one
        // another in the container.
        foreach (var service in (object[])[texts, heroes, services.GetSingleton<CommonBindingFunctions>()!, diaries, neighbours]) services.Inject(service);
        ScreenWorld.Run(new AddressableResourceServiceInitializationStrategy(null, services).ExecuteStrategyAsync(screens.Log, CancellationToken.None));
        ScreenWorld.Run(diaries.ExecuteStrategyAsync(screens.Log, CancellationToken.None));
        screens.Started().GoTo("MetaState", "StoryState");
        // The map gets four seconds to arrive before the first test line runs.
        Step(4);
    }

    /// <summary>Every test begins here or with a touch. What it begins comes back to the game's own frames.</summary>
    ScreenWorld Screens
    {
        get
        {
            InstalledGame.TakeThread();
            return screens;
        }
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void FromTheMapToABattleAndBackWithTheNextMissionOpen()
    {
        Assert.Equal("Current Uncompleted Uncompleted", NodeStates());
        GoToTeamSelection();
        Touch("Fight");
        Assert.Equal("CombatState MetaState", Screens.Stack);

        // Coins are counted after the battle has begun and before it ends, so the difference is
        // what the victory pays.
        var coins = player.MainInventory.GetAmountWithDefinitionId("Coins");
        EndBattle(EndCondition.Victory);
        Assert.Equal("All's Well!", TextOf("Paper/Heading"));
        Touch("Claim");
        Touch("Claim");
        // The mission pays 360 coins, and they must be in the purse exactly once although Claim
        // was touched twice.
        Assert.Equal(("StoryState MetaState", coins + 360), (Screens.Stack, player.MainInventory.GetAmountWithDefinitionId("Coins")));
        // The lamps change only after the map has been back for a while; the first is then
        // completed and the second current.
        Step(5);
        Assert.Equal("Completed Current Uncompleted", NodeStates());
        Assert.True(player.StoryProgressModel.SelectedDifficultyProgress.HasPlayerSeenCurrentMission);
        Assert.Empty(Screens.Log.Errors);
    }

    [Fact]
    public void ALostBattleBringsNothingAndTheMissionWaits()
    {
        GoToTeamSelection();
        Touch("Fight");
        var coins = player.MainInventory.GetAmountWithDefinitionId("Coins");
        // Fleeing counts as a loss here: no coins come in, and the first lamp remains the current
        // one.
        EndBattle(EndCondition.Flee);
        Assert.Equal("Not Tonight", TextOf("Paper/Heading"));
        Touch("SmallLeave");
        Step(5);
        Assert.Equal(("Current Uncompleted Uncompleted", coins), (NodeStates(), player.MainInventory.GetAmountWithDefinitionId("Coins")));
    }

    [Fact]
    public void ALostBattleBeginsAgainWithTheSameTeam()
    {
        GoToTeamSelection();
        // Taking one hero off makes the team differ from the one the screen offers at first, so a
        // repeat that fell back to that offer would be noticed.
        Select(player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters.First());
        Touch("Fight");
        // A copy is kept, since the battle team itself may change before it is compared.
        var team = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters.ToList();
        EndBattle(EndCondition.Defeat, new(1, []));
        // The course says that one wave was cleared, so the first of the two waves is marked and
        // the second is not.
        Assert.Equal("True False", string.Join(' ', ScreenWorld.Controller<MissionResultsViewController>("MissionResults").ViewModel!.WaveResults.Select(wave => wave.Completed)));

        Touch("Again");
        // The new attempt opens team selection directly over the map, without the mission details,
        // and the mission no longer counts as ended.
        Assert.Equal(("TeamSelectionState StoryState MetaState", false), (Screens.Stack, player.CurrentMission.IsBattleEnded));
        Assert.Equal(team, Shown.Team.SelectedTeam);
        Touch("Fight");
        Assert.Equal("CombatState MetaState", Screens.Stack);
        Assert.Empty(Screens.Log.Errors);
    }

    /// <summary>Tide beats the Ember that waits in the first mission.</summary>
    [Theory]
    [InlineData("Hero_BramTolliver", "", "Tide would help against these.")]
    [InlineData("Hero_BramTolliver Hero_PipMarrow", "", "Watch who bites next, and strike that one first.")]
    [InlineData("Hero_BramTolliver Hero_PipMarrow", "Hero_PipMarrow", "Watch who bites next, and strike that one first.")]
    [InlineData("Hero_BramTolliver Hero_PipMarrow", "Hero_UnaSallow", "More Tide would help against these.")]
    [InlineData("Hero_PipMarrow Hero_UnaSallow Hero_CaptainFenn", "Hero_WeatherAgnes", "Watch who bites next, and strike that one first.")]
    [InlineData("Hero_PipMarrow Hero_UnaSallow Hero_CaptainFenn", "", "Watch who bites next, and strike that one first.", 1)]
    [InlineData("Hero_PipMarrow Hero_UnaSallow Hero_CaptainFenn", "", "You had powers left to use.", 2)]
    public void ADefeatSaysWhatToTry(string team, string atHome, string advice, int ready = 0)
    {
        // A helper at home changes the advice only if it adds somebody: a second Pip beside the
        // Pip who fought does not, while Una does. With three on the team, Agnes at home makes no
        // difference. One power left over is passed by, two are mentioned.
        var ids = team.Split(' ');
        // Hands out whoever of the team the player lacks, then the one who stays at home, and Sib
        // in any case. Empty names are dropped, so the item string stays readable for the parser.
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReceiveItemsCommand(
            player, $"Character{{{string.Join(',', ids.Where(id => player.MainInventory.Characters.All(hero => hero.DefinitionId != id)).Append(atHome).Where(id => id != "").Append("Hero_SibAshdown").Select(id => id + "(1)"))}}}"));
        Touch("Play");
        Run(() =>
        {
            // The team is written straight into the stored battle team, because the selection
            // screen is not opened in this test.
            var fighters = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
            fighters.Clear();
            foreach (var id in ids) fighters.AddItem(player.MainInventory.Characters.OfType<InventoryItem>().First(hero => hero.DefinitionId == id).ToRef());
        });
        // No wave was cleared, the whole team fell, and the given number of powers was still
        // ready.
        EndBattle(EndCondition.Defeat, new(0, ids, ready));
        Assert.Equal(advice, TextOf("Lost/Advice"));
    }

    [Theory]
    [InlineData(1, "They are much stronger. Level up your heroes first.")]
    [InlineData(9, "You left stronger heroes at home.")]
    public void NobodyIsSentToPractiseWhileTheStrongestSitAtHome(int levelAtHome, string advice)
    {
        // The mission is moved to 7 behind the map's back, so the screen is left and entered again
        // before Play is touched.
        Run(() => player.StoryProgressModel.SelectedDifficultyProgress.CurrentMissionNumber = 7);
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        Touch("Play");
        var upgrades = Screens.Services.GetSingleton<CommandPipeline>()!.ContentManager!.GetCharacterUpgradeProvider();
        Run(() =>
        {
            var fighters = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
            var weakest = player.MainInventory.Characters.OfType<InventoryItem>().First();
            fighters.Clear();
            fighters.AddItem(weakest.ToRef());
            // One hero fights alone and all the others get the level of the row. At 9 they are
            // clearly stronger than the fighter; at 1 they are no better, so the advice turns to
            // levelling.
            foreach (var hero in player.MainInventory.Characters.OfType<InventoryItem>().Where(hero => hero != weakest)) hero.SetLevelAndUpdateCharacterNonSerializedFields(levelAtHome, upgrades);
        });
        EndBattle(EndCondition.Defeat);
        Assert.Equal(advice, TextOf("Lost/Advice"));
    }

    /// <summary>Foes of level 25: with 20 the right craft wins, with 18 nobody does.</summary>
    [Theory]
    [InlineData(20, "Hero_NellThorne", "Bramble would help against these.", "Again")]
    [InlineData(20, "", "They are much stronger. Level up your heroes first.", "Teach")]
    [InlineData(18, "Hero_NellThorne", "They are much stronger. Level up your heroes first.", "Teach")]
    public void WhoeverBeatsTheseFoesIsAskedBeforeAnybodyPractises(int level, string atHome, string advice, string wayOn)
    {
        // The last mission of the third chapter supplies the foes.
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 3, 8));
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        Touch("Play");
        var upgrades = Screens.Services.GetSingleton<CommandPipeline>()!.ContentManager!.GetCharacterUpgradeProvider();
        Run(() =>
        {
            var fighters = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
            fighters.Clear();
            foreach (var hero in player.MainInventory.Characters.OfType<InventoryItem>().ToList())
            {
                // Heroes of colour G stay out of the team. Only the one named in the row is raised
                // to the level of the fighters; the others of that colour drop to 1 and are too
                // weak to be recommended.
                hero.SetLevelAndUpdateCharacterNonSerializedFields(hero.Faction != FactionColor.G || hero.DefinitionId == atHome ? level : 1, upgrades);
                if (hero.Faction != FactionColor.G) fighters.AddItem(hero.ToRef());
            }
        });
        EndBattle(EndCondition.Defeat);
        // The button follows the advice: Again while a better team is at hand, Teach when levels
        // are missing.
        Assert.Equal((advice, true), (TextOf("Lost/Advice"), World.FindObject(wayOn) is { ActiveInTree: true }));
    }

    /// <summary>With their first star heroes end at level 40.</summary>
    [Theory]
    [InlineData(39, "RosterState MetaState")]
    [InlineData(40, "CharacterPromotionState RosterState MetaState")]
    public void AfterAHopelessFightTheWayLeadsToWhereHeroesGetStronger(int level, string stack)
    {
        const string Diary = "GrigsDiary";
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 1, 8, difficulty: Diary));
        // The diary has to be reached before it is chosen, and chosen before the map is entered
        // again, so that Play opens the diary's mission.
        Run(() => player.StoryProgressModel.SetDifficulty(Diary));
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        Touch("Play");
        var upgrades = Screens.Services.GetSingleton<CommandPipeline>()!.ContentManager!.GetCharacterUpgradeProvider();
        Run(() =>
        {
            foreach (var hero in player.MainInventory.Characters.OfType<InventoryItem>()) hero.SetLevelAndUpdateCharacterNonSerializedFields(level, upgrades);
        });
        EndBattle(EndCondition.Defeat);
        Touch("Teach");
        // At 39 there is still a level to learn, so Teach ends at the roster. At 40 promotion
        // opens on top of it, and the roster stays beneath as the way back.
        Assert.Equal(stack, Screens.Stack);
    }

    /// <param name="isShut">The time was up before the fight was over.</param>
    [Theory]
    [InlineData(EndCondition.Defeat, false, "Wounds stay, and so do theirs. Come back soon.")]
    [InlineData(EndCondition.Flee, false, "You got away. Nobody remembers a thing.")]
    [InlineData(EndCondition.Defeat, true, "Everybody is home, and what you won is yours.")]
    public void BehindTheGateTheNextTeamGoesOnWhereThisOneFell(EndCondition end, bool isShut, string advice)
    {
        GoToTeamSelection();
        // A time that is up is shown by a fresh portal state on the player, an open gate by none.
        Run(() => player.Portal = isShut ? new() : null);
        EndBattle(end);
        // EndBattle takes the story's route, so the mission becomes a portal battle only
        // afterwards. The advice is read after that and follows the new mode.
        Run(() => player.CurrentMission.GameplayMode = GameplayMode.Portal);
        Assert.Equal(advice, ScreenWorld.Controller<MissionResultsViewController>("MissionResults").ViewModel!.Advice);
    }

    [Fact]
    public void WhoeverFellInAWonBattleIsNamedAndSeen()
    {
        GoToTeamSelection();
        Touch("Fight");
        // One hero fell in a battle that was won, which changes the heading from "All's Well!" to
        // "Hard Won" and puts the name into the summary.
        EndBattle(EndCondition.Victory, new(1, ["Hero_PipMarrow"]));
        Assert.Equal(("Hard Won", "Won. Fallen in the fight: Pip Marrow."), (TextOf("Paper/Heading"), TextOf("Paper/Summary")));
        // The fallen hero's portrait is the only one that is tinted; the others keep plain white.
        Assert.Single(World.FindObject("Heroes")!.AllInChildren<Image>(), portrait => portrait.Owner.Name == "Portrait" && portrait.Color != Color.White);
    }

    [Fact]
    public void AFinishedChapterLeadsToTheNextOne()
    {
        var progress = player.StoryProgressModel.SelectedDifficultyProgress;
        // Mission 8 is done but its ending has not been seen yet, so the map still has something
        // to show on entering.
        Run(() => (progress.CurrentMissionNumber, progress.ChapterIsCompleted, progress.HasPlayerSeenCurrentMission) = (8, true, false));
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        Step(5);
        Assert.Equal("Completed Completed Completed", NodeStates());

        Touch("Play");
        // With no mission left in the chapter, Play leads to the choice of chapters instead of the
        // mission details.
        Assert.Equal("StoryChapterSelectionState MetaState", Screens.Stack);
        Touch("GoOn");
        Assert.Equal(("StoryState MetaState", "Chapter2Mission1", "Hedge End"), (Screens.Stack, progress.CurrentMissionId, TextOf("Chapter/Name")));
        Assert.Empty(Screens.Log.Errors);
    }

    [Fact]
    public void WhatTheLastLampPaysComesOutOfTheTrunk()
    {
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 1, 8));
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        GoToTeamSelection();
        Touch("Fight");
        EndBattle(EndCondition.Victory);
        var paid = World.FindObject("Paid")!.Get<CanvasGroup>()!;
        // The rewards are on the page from the start but invisible, and appear only as time
        // passes.
        Assert.Equal(0, paid.Alpha);

        Step(4);
        Assert.Equal(1, paid.Alpha);
        var things = paid.Owner.AllInChildren<FlyingMovementBinding>();
        Assert.Equal(player.CurrentMission.Rewards!.Entries.Count(), things.Count);
        // After four seconds the things have grown to full size and come to rest.
        Assert.All(things, thing => Assert.Equal(System.Numerics.Vector3.One, thing.Owner.LocalScale));
        // No two of them may end at the same place, or one would cover the other.
        Assert.Equal(things.Count, things.DistinctBy(thing => thing.Owner.LocalPosition).Count());
        Assert.Empty(Screens.Log.Errors);
    }

    [Fact]
    public void TheCurtainBeforeAChaptersLastFightShowsItsBoss()
    {
        var pipeline = Screens.Services.GetSingleton<CommandPipeline>()!;
        var functions = Screens.Services.GetSingleton<CommonBindingFunctions>()!;
        // Only the file name of the picture is compared, so the folder may change without breaking
        // this.
        Assert.Equal(["TheCharcoalKing", "OldHedgerow", "TheUndertow", "TheLongQuiet", "TheTestCard"], Enumerable.Range(1, 5).Select(FindFace));

        string FindFace(int chapter)
        {
            pipeline.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, chapter, 8));
            // The foes belong to the current mission, which has to be set up anew after each jump
            // before its strongest foe is looked up.
            pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
            return Path.GetFileName(functions.GetStrongestFoePath(player.CurrentMission));
        }
    }

    [Fact]
    public void AfterTheStoryTheDiariesAreOneTouchAway()
    {
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 5, 8, isChapterCompleted: true));
        Screens.GoTo("MetaState", "RosterState");
        Screens.GoTo("MetaState", "StoryState");
        Step(5);

        Touch("Diaries");
        var chapters = (ChapterSelectionViewModel)ScreenWorld.Controller<ChapterSelectionViewController>("StoryChapterSelection").DataContext!.ViewModelInstance!;
        // The story is finished, so the page opens on the first diary, with its first chapter
        // marked as the place where the player is.
        Assert.Equal(("EdiesDiary", 1), (chapters.DifficultySelection.ShownDifficultyId, chapters.Chapters.First(chapter => chapter.IsHere).ChapterNumber));
    }

    /// <summary>What was behind the title page before is not seen again.</summary>
    [Fact]
    public void TheTitlePageOfADiaryGivesWayToItsMap()
    {
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 5, 8, isChapterCompleted: true));
        Screens.GoTo("MetaState", "StoryChapterSelectionState");
        InstalledGame.TakeThread();
        // The command is not awaited, because it needs frames that only this test provides. Frames
        // are stepped until the curtain begins to lift or the command fails, so a failure cannot
        // keep the loop running.
        var travelling = ScreenWorld.Controller<ChapterSelectionViewController>("StoryChapterSelection").HandleSelectStoryDifficultyClientCommand(new() { DifficultyId = "EdiesDiary", ChapterNumber = 1 });
        while (!PopupController.HideTransitionActive && !travelling.IsFaulted) Step(.05f);
        // The map must already be the current state when the curtain starts to lift, otherwise the
        // old page would show behind it.
        Assert.Equal("StoryState MetaState", Screens.Stack);
    }

    [Fact]
    public void TheTitlePageOfADiaryNamesTheChapterThatOpens()
    {
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReachMissionCommand(player, 5, 8, isChapterCompleted: true));
        Run(() =>
        {
            // The diary has no progress until it is initialized, and only then can the lookup on
            // the next line find it.
            player.StoryProgressModel.InitializeProgressForDifficultyIfNecessary("EdiesDiary");
            if (player.StoryProgressModel.TryGetProgressForDifficulty("EdiesDiary", out var diary)) (diary.CurrentMissionNumber, diary.ChapterIsCompleted) = (8, true);
        });
        Screens.GoTo("MetaState", "StoryChapterSelectionState");
        InstalledGame.TakeThread();
        // No chapter number is passed, so the chapter has to come from the diary's progress: the
        // first is finished, which makes it the second. The task is dropped, as only the title
        // page at its beginning matters here.
        _ = ScreenWorld.Controller<ChapterSelectionViewController>("StoryChapterSelection").HandleSelectStoryDifficultyClientCommand(new() { DifficultyId = "EdiesDiary" });
        Step(1);
        Assert.StartsWith("Chapter 2", TextOf("Panel/Chapter"));
    }

    [Fact]
    public void ATeamChangesOnlyWithTheLastWord()
    {
        GoToTeamSelection();
        var team = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        // The order is copied now, because the stored team is expected to change at the end.
        var before = team.Characters.ToList();

        Select(before[1]);
        Assert.Equal((4, TeamSelectionState.NotSelected), (Shown.Team.SelectedTeam.Count, StateOf(before[1])));
        Select(before[1]);
        // Taking a hero off and putting him back touches only the screen's own selection; the
        // stored team is as it was.
        Assert.Equal(before, team.Characters);
        Touch("Fight");
        // Fight stores the selection. The hero who left and returned now stands last, which shows
        // that the new order was taken over.
        Assert.Equal([before[0], .. before[2..], before[1]], team.Characters);
    }

    [Fact]
    public void WhoeverJoinsArrivesInALight()
    {
        GoToTeamSelection();
        var hero = Shown.Team.SelectedTeam[0];
        // Selecting a member takes him off the team, and leaving brings no light.
        Select(hero);
        Assert.Null(World.FindObject("Arrival"));
        Select(hero);
        // The light has to hang on the card of the hero who has just joined, so the card is found
        // through the nearest data context above it.
        Assert.Equal(hero, World.FindObject("Arrival")!.InParents<DataContext>()!.ViewModelInstance is TeamSelectionHeroModel card ? card.Character : null);
        // Switching the tab must not replay or keep the light of an earlier arrival.
        Touch("CraftTab");
        Assert.Null(World.FindObject("Arrival"));
    }

    [Fact]
    public void TheBestTeamHasTheStrongestOfEachName()
    {
        var pipeline = Screens.Services.GetSingleton<CommandPipeline>()!;
        var weaker = player.MainInventory.Characters.First();
        // A second hero of the same name is added. Being the last with that name, it is the copy
        // that the next command raises to level 3, which leaves the first one weaker.
        pipeline.ExecuteCommand(new Corvel.DevTools.ReceiveItemsCommand(player, $"Character{{{weaker.DefinitionId}(1)}}"));
        pipeline.ExecuteCommand(new Script(context => ((InventoryItem)player.MainInventory.Characters.Last(hero => hero.DefinitionId == weaker.DefinitionId))
            .SetLevelAndUpdateCharacterNonSerializedFields(3, player.CreateCharacterUpgradeProvider(context.ContentManager))));
        GoToTeamSelection();
        Touch("Strongest");
        var team = Shown.Team.SelectedTeam;
        // Five members with five different names, and of the two namesakes the weaker stays at
        // home.
        Assert.Equal((5, 5, false), (team.Count, team.DistinctBy(member => member.DefinitionId).Count(), team.Contains(weaker)));
        Assert.False(Shown.CanBeStronger);
    }

    [Fact]
    public void TheBestTeamTakesWhoeverBeatsTheseFoesAndLeavesWhomTheyBeat()
    {
        var pipeline = Screens.Services.GetSingleton<CommandPipeline>()!;
        pipeline.ExecuteCommand(new Corvel.DevTools.ReceiveItemsCommand(player, "Character{Hero_MartaKiln(1)}"));
        // The helping colour is the one to which the mission's main faction is weak.
        var helper = player.CurrentMission.GetMainFaction().GetWeakToFactionColor();
        pipeline.ExecuteCommand(new Script(context =>
        {
            // Everybody except the helpers is raised to level 3, so a choice by level alone would
            // pass the helpers over.
            foreach (var hero in player.MainInventory.Characters.Where(hero => hero.Faction != helper))
                hero.SetLevelAndUpdateCharacterNonSerializedFields(3, player.CreateCharacterUpgradeProvider(context.ContentManager));
        }));
        GoToTeamSelection();
        Touch("Strongest");
        Assert.Equal(helper, Shown.RecommendedFaction);
        Assert.Contains(Shown.Team.SelectedTeam, hero => hero.Faction == helper);
        // Heroes whose colour is weak to the enemy's are left out, although they have the higher
        // level.
        Assert.DoesNotContain(Shown.Team.SelectedTeam, hero => hero.Faction.GetWeakToFactionColor() == Shown.EnemyFaction);
    }

    [Fact]
    public void OnlyTheEnemyThatIsExplainedStandsInTheLight()
    {
        Touch("Play");
        Touch("Foe");
        // The foe's canvas overrides its sorting while it is explained, which lets it stand above
        // the shade over the rest of the page.
        Assert.True(IsFoeLit && World.FindObject("TooltipShade")!.ActiveInTree);
        Touch("TooltipShade");
        // Touching the shade has to undo all three: the foe's place above it, the shade itself and
        // the tooltip.
        Assert.False(IsFoeLit || World.FindObject("TooltipShade") is { ActiveInTree: true } || World.Find<AbilityTooltip>()!.IsShown);
    }

    [Fact]
    public void NobodyGoesToBattleAlone()
    {
        GoToTeamSelection();
        // The list is copied first, because each call takes a member out of the selection that is
        // being walked through.
        foreach (var member in Shown.Team.SelectedTeam.ToList()) Select(member);
        Touch("Fight");
        // With an empty team Fight does nothing, and the selection stays on top.
        Assert.StartsWith("TeamSelectionState", Screens.Stack);
    }

    static TeamSelectionViewModel Shown => (TeamSelectionViewModel)ScreenWorld.Controller<TeamSelectionViewController>("TeamSelection").DataContext!.ViewModelInstance!;

    static bool IsFoeLit => World.FindObject("Foe")!.Get<Canvas>()!.OverrideSorting;

    static TeamSelectionState StateOf(ICharacterItem hero) => Shown.Roster.HeroRoster.Single(card => card.Character == hero).SelectionState;

    /// <summary>
    /// Calls the controller's click handler directly and works as a switch: a member leaves the
    /// team, anyone else joins it.
    /// </summary>
    static void Select(ICharacterItem hero) =>
        ScreenWorld.Controller<TeamSelectionViewController>("TeamSelection").OnCharacterClicked(new() { Character = (InventoryItem)hero });

    /// <summary>
    /// The view model lists the chapter's missions from last to first, so the list is turned round
    /// before the first three are taken.
    /// </summary>
    static string NodeStates() => string.Join(' ', ((StoryViewModel)ScreenWorld.Controller<StoryViewController>("Story").DataContext!.ViewModelInstance!)
        .ChapterMissions.Reverse().Take(3).Select(mission => mission.MissionState));

    /// <summary>
    /// Takes a path of two parts, the name of an object in the world and that of a child in it.
    /// Either one missing makes the test fail with an exception.
    /// </summary>
    static string TextOf(string path) => World.FindObject(path.Split('/')[0])!.Find(path.Split('/')[1])!.Get<Text>()!.Value;

    /// <summary>Five heroes all come along; the sixth leaves a choice.</summary>
    void GoToTeamSelection()
    {
        Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Corvel.DevTools.ReceiveItemsCommand(player, "Character{Hero_SibAshdown(1)}"));
        Touch("Play");
        Assert.Equal("MissionDetailsState StoryState MetaState", Screens.Stack);
        Touch("Next");
        Assert.Equal("TeamSelectionState MissionDetailsState StoryState MetaState", Screens.Stack);
    }

    /// <summary>
    /// The result has to be on the mission before the state changes, because the results page is
    /// built from it. Without a course, no wave was cleared and nobody fell.
    /// </summary>
    void EndBattle(EndCondition result, BattleCourse? course = null)
    {
        Run(() => player.CurrentMission.Result = new EndResult(result));
        ScreenWorld.Run(Screens.Machine.GoToStateAsync(CombatStateController.RouteToMissionResults(GameplayMode.Story, isPortalShut: false), course ?? new(0, [])));
    }

    /// <summary>
    /// Wraps a change to the player in a command, so that it goes through the same pipeline as the
    /// game's own changes.
    /// </summary>
    void Run(Action change) => Screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Script(_ => change()));

    static void Touch(string button)
    {
        InstalledGame.TakeThread();
        // If nothing in the world has this name, the touch is skipped and only time passes, so a
        // missing button shows up in the checks that follow.
        World.FindObject(button)?.Get<Button>()!.Click();
        Step(2);
    }

    static void Step(float seconds)
    {
        // Time passes in frames of .05 seconds. A smaller rest still gets a whole frame, so .01
        // seconds makes one frame and 0 makes none.
        for (var left = seconds; left > 0; left -= .05f) Loop.Step(.05f);
    }
}
