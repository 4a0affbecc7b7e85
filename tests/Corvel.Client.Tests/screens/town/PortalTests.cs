/*
 * Checks the runs behind the gate at two levels. Small tests draw a board of six nodes with Draw
 * and read paths, tiles and fights ahead from its view model, or check a health value or a hash
 * alone. Two long tests play the installed game, one from the opening to the first relic with a
 * restart in between, the other until the run's time is up. The long ones share OpenTheGate and
 * TouchNode, and need a player far enough on to open the gate.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class PortalTests
{
    /// <summary>1 is the start. It leads to 2 and 3; 2 to 4; 3 to 4 and 5; 4 and 5 to 6.</summary>
    [Theory]
    [InlineData("", "1 Accessible, 2 DirectAccess, 3 DirectAccess, 4 Accessible, 5 Accessible, 6 Accessible")]
    [InlineData("2", "1 Accessible, 2 Accessible, 3 InaccessibleForever, 4 DirectAccess, 5 InaccessibleForever, 6 Accessible")]
    [InlineData("3", "1 Accessible, 2 InaccessibleForever, 3 Accessible, 4 DirectAccess, 5 DirectAccess, 6 Accessible")]
    [InlineData("2 lost", "1 Accessible, 2 DirectAccess, 3 InaccessibleForever, 4 Accessible, 5 InaccessibleForever, 6 Accessible")]
    public void WaysThatAreLostFade(string walked, string expected)
    {
        // Walking to 2 and winning there opens 4 and closes 3 and 5 for good. When 2 is entered
        // but not completed, 3 is already lost, yet 2 is still the next node to play and 4 has to
        // wait.
        var board = Draw(walked);
        Assert.Equal(expected, string.Join(", ", board.PortalMissions.OrderBy(node => node.Node.NodeNumber).Select(node => $"{node.Node.NodeNumber} {node.PortalPath}")));
        Assert.Equal(50, board.Tiles.Count);
        // The tiles below are known for this walk alone.
        if (walked != "2") return;

        // From 2 at 0,1 to 4 at 1,2 the way rises; that from 3 at 2,1 crosses the corner of its own cell, and is gone.
        Assert.Equal(("Rising", 1), (board.GetTile(1, 1)!.Rising.Picture, board.GetTile(1, 1)!.Rising.Alpha));
        // The .25 is the strength for lost ways that Draw hands to the view model.
        Assert.Equal(("Rising", .25f), (board.GetTile(2, 1)!.Falling.Picture, board.GetTile(2, 1)!.Falling.Alpha));
        Assert.False(board.GetTile(0, 1)!.Left.IsThere);
        Assert.Equal(PortalTileType.Inner, board.GetTile(1, 1)!.TileType);

        // Something moves around places of rest, but not where nobody can come any more.
        Assert.Equal([(0, 1), (1, 2)], board.Tiles.Where(tile => tile.Effect is { Key: "Steam" }).Select(tile => (tile.X, tile.Y)).Order());
    }

    /// <summary>Behind it nobody is asked which relic to take: none would ever be used.</summary>
    [Theory]
    [InlineData("", 2, true)]
    [InlineData("2", 2, false)]
    [InlineData("2", 3, false)]
    [InlineData("2", 4, true)]
    public void TheLastFightIsTheLastThatCanStillBeReached(string walked, int fight, bool isOneAhead) => Assert.Equal(isOneAhead, Draw(walked, fight).HasFightAhead);

    /// <summary>
    /// Percentages are rounded up, so .001 still shows 1 and not 0. A quarter itself counts as low,
    /// .26 no longer does.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(.001f, 1, true)]
    [InlineData(.25f, 25, true)]
    [InlineData(.26f, 26, false)]
    public void AQuarterIsLittleAndWhoeverStandsHasSomethingLeft(float health, int percent, bool isLow)
    {
        var state = new CharacterGameplayStats(health, 0).Health;
        Assert.Equal((percent, isLow), ((int)state.CurrentResource, state.IsLow));
    }

    /// <summary>
    /// Pins the number, because .NET's own string hash differs from one process to the next, and
    /// furniture placed by it would move at each start.
    /// </summary>
    [Fact]
    public void FurnitureStaysWhereItStood() => Assert.Equal(1338444500, PortalTileViewModel.Hash("CopperGate_1-0:1"));

    /// <summary>Whoever has fallen stays behind, whatever the player touches; the game is closed before the relic is chosen, and asks again.</summary>
    [Fact]
    public void FromTheTitleToTheFirstRelic()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(5, chapter: 3);
        // Levels the heroes and leaves a gate team that lacks its first member. Opening the gate
        // must fill it from the story team again, which is checked further down.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            foreach (var hero in game.Player.MainInventory.Characters)
                hero.SetLevelAndUpdateCharacterNonSerializedFields(40, game.Player.CreateCharacterUpgradeProvider(context.ContentManager));
            // Somebody fell in the last run.
            PortalModel.PreparePortalTeam(context, game.Player);
            Team("Portal").TryRemoveItem((InventoryItem)Team("Portal").Characters.First());
        }));
        OpenTheGate(game);
        var place = Board.NormalizedPosition;
        game.Play(3);
        // The board's scroll position right after the state is reached must be the one it still
        // has after some play.
        Assert.Equal(place, Board.NormalizedPosition); // it stood there before the doors opened
        // Sorted on both sides, as it matters who is in the team and not in which place.
        Assert.Equal(Team("Story").Characters.Select(hero => hero.RefId).Order(), Team("Portal").Characters.Select(hero => hero.RefId).Order());
        TouchNode(game, "1.2.1");
        game.Until(() => game.State == "MissionDetailsState");
        game.Play(3);
        var fallen = game.Player.MainInventory.Characters.Cast<InventoryItem>().First();
        // Health is set straight on the run: the first hero has fallen, the rest stand at .875.
        // That fraction is exact in binary, so the equality check below needs no tolerance.
        game.Player.Portal!.GetOrAddParticipation(fallen).HealthPercentage = 0;
        foreach (var hero in game.Player.MainInventory.Characters.Cast<InventoryItem>().Skip(1)) game.Player.Portal.GetOrAddParticipation(hero).HealthPercentage = .875f;
        game.TouchUntil("Next", "TeamSelectionState");
        var members = World.FindAll<DataContext>().Where(card => card.Owner.Name == "Fighter").Select(card => (TeamSelectionHeroModel)card.ViewModelInstance!).ToList();
        // Needed before the next check, which would pass on an empty list.
        Assert.NotEmpty(members);
        Assert.All(members, member => Assert.Equal((true, .875f), (member.ShowGameplayStats, member.CharacterGameplayStats.CurrentHealth)));
        Assert.DoesNotContain(fallen, World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<TeamSelectionViewModel>().First().Team.SelectedTeam);
        // Gives the fallen hero's card a name of its own, so that the touch can find it. After
        // that touch the way into the fight must still be open.
        World.FindAll<DataContext>().First(card => card.ViewModelInstance is TeamSelectionHeroModel { IsFallen: true }).Owner.Name = "Fallen";
        game.Touch("Fallen");
        game.Play(.5);
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        // Foes behind the gate are as strong as the team: by itself it wins most fights, not all.
        World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, EndCondition.Victory));
        game.Until(() => game.State == "MissionResultsState");
        game.Play(3);
        game.TouchUntil("Claim", "PortalState");
        game.Until(() => PopupController.IsPopupOpen("PortalRelicSelection"));

        // Quits while the relic is still to be chosen, so the choice has to come back from the
        // saved run once the gate is entered again.
        game.Quit();
        game.Start().EnterQuietly();
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Gate", "PortalState");
        game.UntilSeen("PortalRelicSelection");
        // Nothing has been selected yet, so Take must not hand out a relic. It does so after an
        // option was touched.
        game.Touch("Take");
        game.Play(1);
        Assert.Empty(game.Player.Portal!.AcquiredRelics);
        game.Touch("Option");
        game.Touch("Take");
        game.Until(() => !PopupController.IsAnyPopupOpen);
        Assert.Single(game.Player.Portal!.AcquiredRelics);
        game.AssertIsWell();

        BattleTeamSelectionModel Team(string key) => game.Player.TeamSelection.GetBattleTeam(key);
    }

    /// <summary>
    /// Searched anew at each use, so it needs the gate's screen to be open; otherwise there is no
    /// controller to ask.
    /// </summary>
    static ScrollView Board => World.Find<PortalViewController>()!.Owner.InChildren<ScrollView>()!;

    /// <summary>Everybody is home then, so the player is, too.</summary>
    [Fact]
    public void WhenTheTimeIsUpTheBoardLeadsToTheTown()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(5, chapter: 3);
        OpenTheGate(game);
        game.Play(3);
        // Five days are longer than the run lasts. The next touch on a node brings a message, and
        // leaving that message must end in the town and not on the board.
        game.Wait(TimeSpan.FromDays(5));
        TouchNode(game, "1.2.1");
        game.UntilSeen("MessagePopup");
        game.GoBack();
        Assert.Equal("BrenmoorState", game.State);
        game.AssertIsWell();
    }

    /// <summary>
    /// Goes from the title screen's town button to the board. It expects a player without a run:
    /// the opening popup is waited for, and the run must not exist until it is confirmed.
    /// </summary>
    static void OpenTheGate(InstalledGame game)
    {
        game.TouchUntil("Town", "BrenmoorState");
        game.Touch("Gate");
        game.UntilSeen("PortalOpening");
        Assert.Null(game.Player.Portal);
        game.Touch("Confirm");
        game.Until(() => game.State == "PortalState");
    }

    static void TouchNode(InstalledGame game, string id)
    {
        // Touches go by name, so the node's object is renamed to its id. Single makes this fail
        // when the id is missing or stands on the board twice.
        World.FindAll<DataContext>().Single(node => node.ViewModelInstance is PortalMissionViewModel mission && mission.Node.Id == id).Owner.Name = id;
        game.Touch(id);
    }

    /// <summary>
    /// The first character of walked is the number of the node moved to, and one character alone
    /// also completes it; an empty text stays at the start. Thus "2" is won and "2 lost" is merely
    /// entered. The fight is a node number too, with 0 for none; it has no effect on nodes 1 and 6,
    /// which are always start and portal.
    /// </summary>
    static PortalViewModel Draw(string walked, int fight = 0)
    {
        var run = new PortalModel();
        var stage = new PortalStageNode(1, new StageDefinition { Id = "Attic_1", Tileset = "Attic" }) { IsCurrentNode = true };
        (int X, int Y, int[] To)[] places = [(1, 0, [2, 3]), (0, 1, [4]), (2, 1, [4, 5]), (1, 2, [6]), (3, 2, [6]), (2, 3, [])];
        var nodes = places.Select((place, i) => new PortalMissionNode(1, new PortalMissionNodeDefinition
        {
            Id = $"{place.Y + 1}.{place.X}", NodeNumber = i + 1, X = place.X, Y = place.Y, ConnectionsTo = [.. place.To],
            NodeType = i == 0 ? PortalNodeType.Start : i == 5 ? PortalNodeType.Portal : i + 1 == fight ? PortalNodeType.Battle : PortalNodeType.Heal,
        })).ToArray();
        stage.Builder.AddEntryNode(nodes[0]).AddExitNode(nodes[5]);
        // Connections hold node numbers, which begin at 1, so the neighbour is found at next - 1:
        // node 2 leads to 4, which is nodes[3].
        foreach (var node in nodes)
        {
            foreach (var next in node.Connections) stage.Builder.AddEdge(node, nodes[next - 1], new PortalEdge(node.Id, nodes[next - 1].Id));
        }
        run.Builder.AddEntryNode(stage).AddExitNode(stage);
        // The graph is complete before the workflows start, and the stage is entered before
        // anybody moves in it.
        run.StartWorkflows();
        stage.Enter();
        // The character '2' minus '1' is 1, the index of node 2.
        if (walked.Length > 0) stage.MoveToNode(nodes[walked[0] - '1']);
        if (walked.Length == 1) stage.CompleteCurrentNode();

        var attic = new PortalTileGraphicSet { TileSetName = "Attic", RoadPortalStraight = "Straight", RoadPortalDiagonal = "Rising", RoadPortalCross = "Cross", EffectItems = { new() { NodeType = PortalNodeType.Heal, Template = "Steam" } } };
        var board = new PortalViewModel(run, _ => attic, .25f);
        new IocContainer().RegisterSingleton(new PlayerSession().Player).RegisterSingleton(Stub.Of<ICommandPipeline>())
            .RegisterSingleton(Stub.Of<ILocalizationProvider>()).Inject(board);
        // Comes after the injection, and before the tests read paths and tiles.
        board.Update();
        return board;
    }
}
