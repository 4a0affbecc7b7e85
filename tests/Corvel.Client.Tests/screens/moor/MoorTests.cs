/*
 * Plays the adventure books through the real game: opening them from the shelf, walking, fighting,
 * talking, finishing them, the fair that depends on the date, and restarts or breaks at awkward
 * moments. The last tests check path finding and tile patterns without a game. Many tests begin
 * with EnterTheMoor, which leaves an idle map of the first book. Screen, Avatar, Books, Campaign
 * and Map look in the world on each use, so they follow a change of stage or a restart.
 * StandBeside, TouchTile and UntilOpen carry the walking: place the pin, press a tile, wait until
 * the map is idle.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.Client.Tests.Battle;
using Corvel.DevTools;

public sealed class MoorTests
{
    /// <summary>
    /// Content for a book with the id First, installed before the game starts. It begins on
    /// CellarStairs, where the way parts: the wet stairs lead to the Cistern and the warm stairs to
    /// the KilnRoom.
    /// </summary>
    const string HillAsFirstBook = """
        {
          "PowerGatedCampaignDefinition": [{"Id": "First", "CampaignDefinitionId": "First", "CampaignIndex": 0, "StoryMissionRequirement": "Chapter1Mission1"}],
          "CampaignDefinition": [{"Id": "First", "CampaignUnlocked": true, "CampaignNameLocalizationId": "Adventure.CampaignHill.Name", "CampaignDescriptionLocalizationId": "Adventure.CampaignHill.Description", "CampaignEpilogueLocalizationId": "Adventure.CampaignHill.Epilogue", "AdventureMapDefinitionId": "First", "BookCoverId": "CampaignHill", "DefaultQuestIds": "HillPlaces", "HiddenAreaSequenceIds": "DryStep", "CompletionReward": "Currency{Coins(1)}"}],
          "AdventureMapDefinition": [{"Id": "First", "StageIds": ["CellarStairs", "KilnRoom", "Cistern"]}]
        }
        """;

    /// <summary>
    /// Fog, a fight (which the fair's task counts), a lever and the gate that it opens; then the game is closed, and everything
    /// is as it was left.
    /// </summary>
    [Fact]
    public void FromTheTownThroughTheTollGate()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(8, chapter: 4);
        // The fight further down is really fought and not won by a cheat, so the heroes are raised
        // to level 40 first. The change runs as a command, with the content manager that the
        // upgrade provider needs.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            foreach (var hero in game.Player.MainInventory.Characters)
                hero.SetLevelAndUpdateCharacterNonSerializedFields(40, game.Player.CreateCharacterUpgradeProvider(context.ContentManager));
        }));
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);
        Assert.Equal(new TileIndex(5, 1), Map.CurrentTile);
        var sentHome = 0;
        var task = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ContentManager!.GetGameData()
            .GetAllEventTaskDefinitionsInPools(["Fair"]).Single(task => task.Id == "Fair_17");
        // The listener has to be in place before the fight. It adds up the amounts of the entries
        // that match the fair's task, and the sum must no longer be 0 once the fight is over.
        game.Player.EventRuleBrokerModel.AddRuleListener(task, (entry, _) => sentHome += entry.Amount);

        // Only the number of fogged tiles is compared, before and after two walks; which tiles
        // clear is left open.
        var fog = Map.GetFogTileIndices().Count();
        TouchTile(game, 3, 2);
        TouchTile(game, 2, 3);
        Assert.True(Map.GetFogTileIndices().Count() < fog);

        TouchTile(game, 2, 2, untilOpen: false);
        game.Until(() => game.State == "MissionDetailsState");
        game.Play(3);
        game.GoBack();
        UntilOpen(game);
        // The details were left without a fight, so the same tile has to open them a second time.
        TouchTile(game, 2, 2, untilOpen: false);
        game.Until(() => game.State == "MissionDetailsState");
        game.Play(3);
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        // The scene can exist while its input is still locked, and a touch on Start would then be
        // lost.
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        game.TouchUntil("Start", "AdventureMissionResultsState");
        // One flying binding is expected for each reward entry of the mission just won.
        Assert.Equal(game.Player.CurrentMission.Rewards!.Entries.Count(), World.FindObject("Paid")!.AllInChildren<FlyingMovementBinding>().Count);
        game.TouchUntil("Leave", "AdventureState");
        UntilOpen(game);
        Assert.NotEqual(0, sentHome);
        Assert.False(ResourcesHudViewController.OnScreen!.SuppressRebind);
        // The beaten opponent's tile must no longer react as a place.
        Assert.False(Map.TileGrid.HasFlags(new(2, 2), AdventureTileFlags.Interactable));

        TouchTile(game, 5, 3);
        TouchTile(game, 5, 4);
        // The text object itself is kept, not a copy of its value. It is emptied by hand below, so
        // an empty value after the second attempt proves that no new refusal was shown.
        var word = World.Find<NotificationBehaviour>()!.Text!;
        TouchTile(game, 5, 5);
        Assert.Equal("No way through yet. Something else must move first.", word.Value);
        word.Value = "";
        // The lever stands on (1,3). Once it has been moved, the touch on (5,5) that was refused
        // before takes the pin there, and the gate's stored state is 1.
        TouchTile(game, 1, 3);
        TouchTile(game, 5, 5);
        Assert.Equal((new(5, 5), ""), (Avatar.CurrentClientTile, word.Value));
        Assert.Equal(1, Campaign.CurrentStage.PuzzleModel.GetReadOnlyTarget("PeatRoad_TollGate").State);
        var (place, left) = (Avatar.CurrentClientTile, Map.GetFogTileIndices().Count());
        game.Quit();

        game.Start().EnterQuietly();
        // No dialog is ended this time: the book has been begun, and opening it leads straight to
        // the map.
        OpenBook(game);
        UntilOpen(game);
        Assert.Equal((place, left), (Avatar.CurrentClientTile, Map.GetFogTileIndices().Count()));
        game.AssertIsWell();
    }

    /// <summary>
    /// The client walks ahead of the model. After the step to (5,3) the model still stands on
    /// (5,1); it is told of a move when fog clears on the way to (5,4), and again when the player
    /// leaves the map from (5,2), just before the save.
    /// </summary>
    [Fact]
    public void TheModelHearsOfAWalkWhenSomethingComesOfIt()
    {
        using var game = EnterTheMoor();
        var heard = new List<string>();
        // The event is taken from the concrete CommandPipeline. Only three kinds of command are
        // noted, so others that run in between do not disturb the expected order.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().OnCommandExecuted += command =>
        {
            if (command is MoveToAdventureTileCommand or ClearFogCommand or TriggerSaveCommand)
                heard.Add(command.GetType().Name);
        };
        TouchTile(game, 5, 3);
        Assert.Equal((new(5, 3), new(5, 1)), (Avatar.CurrentClientTile, Map.CurrentTile));
        TouchTile(game, 5, 4);
        TouchTile(game, 5, 2);
        game.GoBack();
        game.Until(() => World.Find<AdventureViewController>() is { CurrentState: ViewState.CampaignSelection });
        Assert.Equal(new(5, 2), Map.CurrentTile);
        Assert.Equal(["MoveToAdventureTileCommand", "ClearFogCommand", "MoveToAdventureTileCommand", "TriggerSaveCommand"], heard);
    }

    /// <summary>The pin is still in the air when the player sends it on.</summary>
    [Fact]
    public void WhoeverHasFinishedAPlaceWalksOnAtOnce()
    {
        using var game = EnterTheMoor();
        StandBeside(game, "PeatRoad_DrownedSatchel");
        var (here, place) = (Avatar.CurrentClientTile, Map.GetNode("PeatRoad_DrownedSatchel"));
        TouchTile(game, place.Coordinates.X, place.Coordinates.Y, untilOpen: false);
        game.Until(() => PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        Popups.Visible[0].Get<PopupController>()!.ClosePopup(null);
        // The map is idle as soon as the place is completed, although the pin has not yet reached
        // its tile. The next assertion makes sure that the second touch really comes during that
        // movement.
        game.Until(() => place.IsNodeCompleted && Screen.IsIdle);
        Assert.NotEqual(Avatar.CurrentTilePosition, Avatar.AvatarPosition);
        // A completed place can be walked on, so this touch leads onto the tile itself and not
        // just beside it.
        TouchTile(game, place.Coordinates.X, place.Coordinates.Y);
        Assert.Equal((place.Coordinates, Avatar.CurrentTilePosition), (Avatar.CurrentClientTile, Avatar.AvatarPosition));
        Assert.NotEqual(here, Avatar.CurrentClientTile);
    }

    /// <summary>Whatever happens at a place is broken off: as the player can, and then as a fault would. The map answers all the same.</summary>
    [Fact]
    public void NothingThatIsBrokenOffHoldsTheMap()
    {
        using var game = EnterTheMoor();
        string[] places = ["OldStones", "Camp", "CatsInTheHeather", "TollLever", "TollHouse", "DrownedSatchel", "Tent", "PeatBundle", "KettleFire", "NorthPassage"];
        // The first round closes popups as a player would, the second cancels them as a fault
        // would.
        foreach (var isFault in (bool[])[false, true])
        {
            // The filter is evaluated while the loop runs, so a place is looked up just before its
            // turn. Places that are not on this stage, or were completed in the first round, are
            // left out.
            foreach (var place in places.Select(place => $"PeatRoad_{place}").Where(place => Map.TryFindNodeById(place, out var node) && !node.IsNodeCompleted))
            {
                StandBeside(game, place);
                TouchTile(game, Map.GetNode(place).Coordinates.X, Map.GetNode(place).Coordinates.Y, untilOpen: false);
                game.Play(4);
                // Some places lead to another screen instead of a popup; that screen has to be
                // left before the map can become idle.
                if (game.State != "AdventureState") game.GoBack();
                // Closing one popup may bring up the next, so this goes on until none is visible.
                while (Popups.Visible is [var popup, ..])
                {
                    if (isFault) popup.Get<PopupController>()!.CancelPopup();
                    else popup.Get<PopupController>()!.ClosePopup(null);
                    game.Play(3);
                }
                UntilOpen(game);
            }
        }
        // The passage north is among the places, and breaking it off must not have moved the
        // player to another stage.
        Assert.Equal("PeatRoad", Campaign.CurrentStageId);
        game.AssertIsWell();
    }

    /// <summary>Through the passage, back, and through it once more; over the last milestone the book pays and goes back to the shelf.</summary>
    [Fact]
    public void TheSecondStageLeadsToTheEndOfTheBook()
    {
        using var game = EnterTheMoor();
        foreach (var (passage, stage) in (IEnumerable<(AdventureNodeType, string)>)
            [(AdventureNodeType.Portal, "ThreeStones"), (AdventureNodeType.PortalBackward, "PeatRoad"), (AdventureNodeType.Portal, "ThreeStones")])
        {
            Visit(game, passage);
            game.Touch("Confirm");
            // The condition is met in two ways: the gate is open on the expected stage, or a
            // dialog has come up first. A dialog keeps the map from becoming idle, so it is ended
            // before the wait below.
            game.Until(() => Screen.Gate.IsOpen && Campaign.CurrentStageId == stage || PopupController.IsPopupOpen("CharacterDialog"));
            if (PopupController.IsAnyPopupOpen) EndDialog(game);
            UntilOpen(game);
            Assert.Equal(stage, Campaign.CurrentStageId);
        }

        DoEverything(game);
        // Counted after the quests are done and before the end is visited, so that the rise is
        // owed to the end of the book.
        var diamonds = game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds");
        Visit(game, AdventureNodeType.End);
        // The number of dialogs before the reward is not fixed. Each one is ended as it comes, and
        // time moves on by a second per round.
        while (!PopupController.IsPopupOpen("AdventureRewardsCompletion"))
        {
            if (PopupController.IsPopupOpen("CharacterDialog")) EndDialog(game);
            game.Play(1);
        }
        game.Play(1);
        game.Touch("Take");
        game.Until(() => World.Find<AdventureViewController>() is { CurrentState: ViewState.CampaignSelection });
        Assert.True(game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds") > diamonds);
        game.AssertIsWell();
    }

    /// <summary>The way parts, and does not lead back: the book opens at the end, and tells which one it was and where the other is.</summary>
    [Fact]
    public void TheEndOfABookTellsOfTheOther()
    {
        using var game = new InstalledGame();
        game.Install("content/JsonAdventureData/first.json", HillAsFirstBook);
        game.Start().Enter();
        game.OpenMission(8, chapter: 4);
        OpenBook(game);
        List<string> pages = [];
        // Both rounds begin with the opening dialog: the first after OpenBook, the second after
        // the confirmed restart at the foot of the loop.
        foreach (var way in (string[])["WetStairs", "WarmStairs"])
        {
            EndDialog(game);
            UntilOpen(game);
            Visit(game, $"CellarStairs_{way}");
            game.Touch("Confirm");
            EndDialog(game);
            UntilOpen(game);
            Visit(game, AdventureNodeType.End);
            EndDialog(game);
            game.UntilSeen("AdventureDetails");
            // The page's text is taken from its view model, and inactive objects are searched too,
            // so it does not matter whether that part of the page is shown at the moment.
            pages.Add(Popups.Visible[0].Owner.AllInChildren<DataContext>(includeInactive: true).Select(place => place.ViewModelInstance).OfType<CampaignDetailsPopupViewModel>().First().CampaignDescription);
            game.Touch("OnceMore");
            game.Until(() => PopupController.IsPopupOpen("AdventureConfirmationPopup") && !PopupController.TransitionActive);
            // A second touch right after the first was not meant for the question.
            game.Touch("Confirm");
            game.Play(1);
            Assert.True(PopupController.IsPopupOpen("AdventureConfirmationPopup"));
            game.Touch("Confirm");
        }
        // After the wet stairs the page names the Cistern as reached and the Kiln Room as still
        // ahead. After the warm stairs both ends are known, so the closing text stands there
        // instead.
        Assert.Equal(
            ["You have come to one end: The Cistern. The other is still ahead: The Kiln Room. Start again to get there.", "Two had knocked at six: one for a light, one for a harbour. Now both use the door."],
            pages);
        game.AssertIsWell();
    }

    /// <summary>All heroes climb together by then, and levels count anew from 1; neighbours of the third book come from below that.</summary>
    [Fact]
    public void WhoeverIsLostCountsAsThePlayersHeroesDo()
    {
        using var game = new InstalledGame();
        game.Install("content/JsonAdventureData/first.json", HillAsFirstBook);
        game.Start().Enter();
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();
        // The prepared player has to come through a quit and a new start before the book is
        // opened.
        PreparedPlayer.OnTrack.Prepare(pipeline, game.Player, pipeline.ContentManager!);
        game.Quit();
        game.Start().EnterQuietly();
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);

        // The pipeline above was fetched before the restart, so the container is asked for one
        // again.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
            Map.GetNode("CellarStairs_LightOnTheStairs").NodeSteps.CompleteCurrentStep())); // the fight before the tent
        Visit(game, "CellarStairs_LightOnTheStairs");
        var offer = Popups.Visible[0].Owner.AllInChildren<DataContext>().Select(static place => place.ViewModelInstance).OfType<HeroOptionViewModel>().ToList();
        Assert.All(offer, static neighbour => Assert.Equal("Level 1", neighbour.Tier));
        // The popup is closed with 0 as its result, which takes one of the neighbours. The ally
        // inventory then holds exactly one character, and the call to Single below depends on
        // that.
        Popups.Visible[0].Get<PopupController>()!.ClosePopup(0);
        UntilOpen(game);

        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
        {
            var team = game.Player.TeamSelection.GetBattleTeam(Campaign.BattleTeamId);
            team.Clear();
            var neighbour = game.Player.AdventureModel!.GetCurrentCampaignAllyInventory().Characters.Single();
            // The second member is a hero with a different definition, so that the neighbour and
            // the player's own hero are not the same character twice.
            var hero = game.Player.MainInventory.Characters.First(hero => hero.DefinitionId != neighbour.DefinitionId);
            foreach (var member in (ICharacterItem[])[neighbour, hero]) team.AddItem(((InventoryItem)member).ToRef());
        }));
        BeginFight(game);
        // Exactly two heroes may stand in the battle, the neighbour and the player's own, and both
        // must count as level 1.
        Assert.Equal([1, 1], World.FindAll<DataContext>().Select(static place => place.ViewModelInstance).OfType<BattleCharacterViewModel>().Select(static hero => hero.Level));
        game.AssertIsWell();
    }

    /// <summary>Bundles offer them again, and a second one counts.</summary>
    [Fact]
    public void WhoHasARelicReadsWhatAnotherDoes()
    {
        using var game = EnterTheMoor();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            var relics = context.GetAdventureData().GetRelicDefinitions();
            // Each relic is added once and the first one a second time, so exactly one card in the
            // list may end in x2.
            foreach (var relic in relics.Append(relics.First())) Campaign.RelicStorage.SupportAddRelic(relic.Id);
        }));
        Visit(game, "PeatRoad_PeatBundle");
        // Distinct leaves a single text only if all the cards on offer say the same.
        Assert.Equal(["You have it. One more helps more."], Cards().Select(static card => card.Tier).Distinct());
        game.GoBack();
        UntilOpen(game);
        game.Touch("Relics");
        game.UntilSeen("AdventureRelicList");
        Assert.Equal("The Honest Scales x2", Cards().Single(static card => card.Title.EndsWith("x2", StringComparison.Ordinal)).Title);

        // Reads whichever popup is visible first at the time of the call, so it serves the bundle
        // and the relic list alike.
        static IEnumerable<RelicOptionViewModel> Cards() =>
            Popups.Visible[0].Owner.AllInChildren<DataContext>().Select(static place => place.ViewModelInstance).OfType<RelicOptionViewModel>().ToList();
    }

    /// <summary>It would be used up.</summary>
    [Theory]
    [InlineData("PeatRoad_Camp")]
    [InlineData("PeatRoad_KettleFire")]
    public void NobodyRestsWhereThatHelpsNobody(string place)
    {
        using var game = EnterTheMoor();
        Visit(game, place);
        game.Touch("Confirm");
        game.Play(1);
        // The heroes are all in full health, so the confirmation must change nothing: the popup
        // stays and the place is not used up.
        Assert.Equal((true, false), (PopupController.IsAnyPopupOpen, Map.GetNode(place).IsNodeCompleted));
        game.GoBack();
        // One hero is brought down to half health. The stub answers only for the hero's reference
        // and its normalized health, and now the same confirmation completes the place.
        Campaign.CharacterStatsPersister.PersistCharacterHealth(Stub.Of<INormalizedCharacterStatsModel>(
            ("RefId", game.Player.MainInventory.Characters.First().RefId), ("GetNormalizedHealth", (FixedPoint).5)));
        Visit(game, place);
        game.Touch("Confirm");
        UntilOpen(game);
        Assert.True(Map.GetNode(place).IsNodeCompleted);
    }

    /// <summary>The list has a badge for what waits to be collected.</summary>
    [Fact]
    public void TheLineBelowTellsWhatIsStillToBeDone()
    {
        using var game = EnterTheMoor();
        var quests = Campaign.QuestList.QuestProgresses;
        var land = World.FindAll<DataContext>().Select(static place => place.ViewModelInstance).OfType<MapViewModel>().First();
        // The first quest is done but not collected. The line therefore moves on to the progress
        // of the second quest and counts one reward that is waiting.
        quests[0].CurrentProgress = quests[0].QuestDefinition.RequiredProgress;
        Assert.Equal((quests[1].CurrentProgressString, 1), (land.QuestCount, land.UnclaimedQuests));
        foreach (var quest in quests) quest.CurrentProgress = quest.QuestDefinition.RequiredProgress;
        // With all quests done none is left to move on to, yet the line must still have something
        // to show.
        Assert.True(land.HasQuest);
    }

    /// <summary>Nothing is left to find there: its main button opens the next book, where one can be read.</summary>
    [Fact]
    public void AFinishedBookLeadsToTheNext()
    {
        using var game = EnterTheMoor();
        DoEverything(game);
        game.GoBack();
        game.Until(() => World.Find<AdventureViewController>() is { CurrentState: ViewState.CampaignSelection });
        game.Touch("Cover");
        game.UntilSeen("AdventureDetails");
        game.Touch("Next");
        // The pages of both books open under the same popup name, so the name cannot tell them
        // apart. The wait looks for the next book's name in the view model instead.
        game.Until(() => Popups.Visible is [var popup, ..] && popup.Owner.AllInChildren<DataContext>(includeInactive: true).Exists(
            static book => book.ViewModelInstance is CampaignDetailsPopupViewModel { CampaignName: "Adventure.CampaignPost.Name" }));
        game.UntilSeen("AdventureDetails");
        game.Touch("Start");
        EndDialog(game);
        UntilOpen(game);
        Assert.Equal("LowWater", Campaign.CurrentStageId);
    }

    /// <summary>It stays shut, and may go again: whoever has seen it carries it for good.</summary>
    [Fact]
    public void ABookThatIsNotYetWrittenMayNeverBe()
    {
        // The same path is written twice: first with a book that is announced but not written,
        // then with empty content between two runs.
        const string File = "content/JsonAdventureData/soon.json";
        using var game = new InstalledGame();
        game.Install(File, """
            {
              "PowerGatedCampaignDefinition": [{"Id": "CampaignFell", "CampaignDefinitionId": "CampaignFell", "CampaignIndex": 9, "StoryMissionRequirement": "Chapter1Mission1"}],
              "CampaignDefinition": [{"Id": "CampaignFell", "CampaignUnlocked": true, "CampaignComingSoon": true, "CampaignNameLocalizationId": "Adventure.CampaignPost.Name", "AdventureMapDefinitionId": "CampaignFell", "BookCoverId": "CampaignPost", "CompletionReward": ""}],
              "AdventureMapDefinition": [{"Id": "CampaignFell", "StageIds": ["PeatRoad", "ThreeStones"]}]
            }
            """);
        game.Start().Enter();
        game.OpenMission(8, chapter: 4);
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Signpost", "AdventureState");
        var book = Books.Single(static book => book.CampaignId == "CampaignFell");
        Assert.Equal((CampaignCardState.ComingSoon, "Not yet written"), (book.CardState, book.LockNote));
        // The click is handed to the controller directly, past the card's button, so the refusal
        // has to come from the controller and not from a disabled button.
        World.Find<AdventureViewController>()!.HandleAdventureClientCommand(new CampaignCardClickedClientCommand { CampaignId = "CampaignFell" });
        game.Play(1);
        Assert.False(PopupController.IsAnyPopupOpen);
        game.Quit();

        game.Install(File, "{}");
        game.Start().Enter();
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);
        // The definition is gone from the content, but the player's progress still has an entry
        // for it. Opening another book must work all the same, and the shelf must leave the
        // missing one out.
        Assert.Contains("CampaignFell", game.Player.AdventureModel!.CampaignProgress.Keys);
        game.GoBack();
        Assert.DoesNotContain("CampaignFell", Books.Select(book => book.CampaignId));
        game.AssertIsWell();
    }

    /// <summary>The night between the two screens has gone when somebody speaks: it would be the picture behind them.</summary>
    [Fact]
    public void WhoSpeaksAfterAFightStandsBeforeTheLand()
    {
        using var game = EnterTheMoor();
        // The bread thief lives on the second stage, so the player first goes through the passage.
        Visit(game, AdventureNodeType.Portal);
        game.Touch("Confirm");
        EndDialog(game);
        UntilOpen(game);
        StandBeside(game, "ThreeStones_BreadThief");
        var place = Map.GetNode("ThreeStones_BreadThief").Coordinates;
        TouchTile(game, place.X, place.Y, untilOpen: false);
        game.Until(() => game.State == "MissionDetailsState");
        game.Play(3);
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        GameCheats.Win();
        game.Until(() => game.State == "AdventureMissionResultsState");
        var nights = new List<bool>();
        // Subscribed only after the results are on screen, so popups before that do not count. The
        // expected list has one entry: a single popup may open, and the overlay must not be seen
        // at that moment.
        PopupController.OnShowPopup += () => nights.Add(TransitionOverlayManager.Instance.IsSeen);
        game.TouchUntil("Leave", "AdventureState");
        game.Until(() => PopupController.IsPopupOpen("CharacterDialog"));
        Assert.Equal([false], nights);
    }

    /// <summary>A book that nobody has opened since the game started is not read, and the shelf knows all the same.</summary>
    [Fact]
    public void TheShelfTellsOfRewardsUntilTheyAreTaken()
    {
        using var game = EnterTheMoor();
        var asked = Campaign.QuestList.QuestProgresses[0];
        // The progress is saved in the same command, because after the restart the shelf has to
        // know of the reward from saved data alone.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
        {
            asked.CurrentProgress = asked.QuestDefinition.RequiredProgress;
            game.Player.AdventureModel!.SaveCurrentCampaignDetails();
        }));
        game.Quit();

        game.Start().EnterQuietly();
        // The shelf is reached by hand and not through OpenBook, so that the icon is read before
        // the book is opened in this run.
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("Signpost", "AdventureState");
        Assert.True(Books[0].ShouldShowNotificationIcon);

        OpenBook(game);
        UntilOpen(game);
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(
            new ClaimAdventureQuestRewardsCommand(game.Player.AdventureModel!, Campaign.QuestList, game.Player.MainInventory, asked.Id));
        game.GoBack();
        game.Until(() => World.Find<AdventureViewController>() is { CurrentState: ViewState.CampaignSelection });
        Assert.False(Books[0].ShouldShowNotificationIcon);
    }

    /// <summary>Whoever has opened both ways is told of a third, sees it come out of hiding, and stands where they stood.</summary>
    [Fact]
    public void TheBakehouseComesOutOfHiding()
    {
        using var game = EnterTheMoor();
        var bakehouse = Campaign.HiddenAreasModel.GetAlteredArea("Bakehouse", "PeatRoad").Coordinates;
        // Moves the quest on by 2, without a walk to either gate.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
            Campaign.QuestList.ProgressQuest(2, Campaign.QuestList.QuestProgresses.Single(quest => quest.Id == "BreadGates"))));
        // The camera's size is noted before the area appears, because the showing must give it
        // back unchanged. Until then the hidden tiles are there with an alpha of 0.
        var (size, ground) = (World.Find<TilemapCameraMovement>()!.Size, World.Find<AdventureBackgroundTileVisualizer>()!.Tilemap);
        Assert.All(bakehouse, tile => Assert.Equal(0, ground.ColorOf(tile.ToCell()).A));
        // The quest's progress alone shows nothing yet; it is this next touch on the map that
        // starts the dialog and the reveal.
        TouchTile(game, 3, 2, untilOpen: false);
        EndDialog(game);
        UntilOpen(game);
        Assert.All(bakehouse, tile => Assert.Equal((1, false), (ground.ColorOf(tile.ToCell()).A, Map.TileGrid.IsTileHidden(tile))));
        Assert.Equal(size, World.Find<TilemapCameraMovement>()!.Size);
        Assert.True(World.Find<TilemapCameraMovement>()!.Camera.IsPositionInView(Avatar.AvatarPosition, 0));
        // The sequence must be ticked off, or it would still be waiting to be played.
        Assert.Empty(Campaign.HiddenAreasModel.GetPendingQuestCompletedSequenceIds());
    }

    /// <summary>Half of the first book opens the fair, while it lasts. A fence on it tells how long it stays shut, and lets the player through from then on.</summary>
    [Fact]
    public void TheFairStandsOnTheShelf()
    {
        using var game = EnterTheMoor();
        DoEverything(game);
        // The first step back leads from the land to the shelf, the second from the shelf to the
        // town, where VisitTheFair has to begin.
        game.GoBack();
        game.GoBack();
        VisitTheFair(game, month: 6);
        OpenBook(game, "Fair");
        EndDialog(game);
        UntilOpen(game);
        // The stage carries the year and month in its id: June 2030 gives 203006.
        Assert.Equal("FoggyFair_203006", Campaign.CurrentStageId);

        var fence = Map.GetNodesWithUncompletedStepType(NodeStepType.AreaScheduledUnlock).Single();
        StandBeside(game, fence.Id);
        TouchTile(game, fence.Coordinates.X, fence.Coordinates.Y, untilOpen: false);
        game.UntilSeen("AdventureMessagePopup");
        game.GoBack();
        UntilOpen(game);
        Assert.False(fence.IsNodeCompleted);
        // The clock moves from 2 June to 6 June. The fence that answered with a message before now
        // completes when it is touched.
        game.Wait(TimeSpan.FromDays(4));
        TouchTile(game, fence.Coordinates.X, fence.Coordinates.Y);
        Assert.True(fence.IsNodeCompleted);
        game.AssertIsWell();
    }

    /// <summary>
    /// The shelf has to notice the calendar in two situations: June begins while the player is on
    /// the land and shows after going back, and July begins while the shelf itself is on screen.
    /// </summary>
    [Fact]
    public void AFairThatBeginsStandsOnTheShelfBeforeWhoeverComesFromALandOrLooksAtIt()
    {
        using var game = EnterTheMoor();
        WaitForTheFair(game, month: 6);
        game.GoBack();
        game.Play(1);
        Assert.Contains(Books, book => book.CampaignId == "ECampaign_203006");
        WaitForTheFair(game, month: 7);
        game.Play(1);
        Assert.Contains(Books, book => book.CampaignId == "ECampaign_203007");
    }

    [Fact]
    public void AFairThatIsNotYetReadyStaysShut()
    {
        using var game = new InstalledGame();
        // The patch goes in before the start and marks only the fair of June 2030 as coming soon.
        game.Change("DataPatch", """{"TargetType": "CampaignDefinition", "IdSelector": "ECampaign_203006", "Field": "CampaignComingSoon", "AbsoluteNewValue": "true"}""");
        game.Start().Enter();
        game.OpenMission(8, chapter: 4);
        game.TouchUntil("Town", "BrenmoorState");
        VisitTheFair(game, month: 6);
        Assert.Equal("Not yet written", Books.Single(book => book.IsEventCampaign).LockNote);
        // The book is on the shelf and can be touched, but its page must not open.
        game.Touch("Fair");
        game.Play(1);
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    /// <summary>Nobody is told of a fault then. They see today's books.</summary>
    [Fact]
    public void AFairMayEndWhileSomebodyReadsItsPageOrFightsThere()
    {
        using var game = EnterTheMoor();
        DoEverything(game);
        game.GoBack();
        game.GoBack();
        VisitTheFair(game, month: 6);
        game.Touch("Fair");
        game.UntilSeen("AdventureDetails");
        // Twenty days after 2 June the fair is over, while its page is still open. Touching Start
        // must lead back to the shelf without an error and without the fair's book.
        game.Wait(TimeSpan.FromDays(20));
        game.Touch("Start");
        game.Play(2);
        Assert.False(ErrorCanvas.Of(game.Bootstrapper.IocContainer).IsShowing);
        Assert.DoesNotContain(Books, book => book.IsEventCampaign);
        Assert.Equal((ViewState.CampaignSelection, false), (World.Find<AdventureViewController>()!.CurrentState, PopupController.IsAnyPopupOpen));
        game.GoBack();

        VisitTheFair(game, month: 7);
        OpenBook(game, "Fair");
        EndDialog(game);
        UntilOpen(game);
        BeginFight(game);
        game.TouchUntil("Start", "AdventureMissionResultsState");
        // Now the clock jumps from July to September while the results of a fight at the fair are
        // on screen. Leaving them must lead to a shelf that already has September's book.
        WaitForTheFair(game, month: 9);
        game.TouchUntil("Leave", "AdventureState");
        Assert.False(ErrorCanvas.Of(game.Bootstrapper.IocContainer).IsShowing);
        Assert.Contains(Books, book => book is { IsEventCampaign: true, CampaignId: "ECampaign_203009" });
    }

    /// <summary>The lever still moves, or the gate that it opens, and their land is not there any more.</summary>
    [Theory]
    [InlineData(.2)]
    [InlineData(2.2)]
    public void TheGameMayStartAnewAmidADeed(double seconds)
    {
        using var game = EnterTheMoor();
        StandBeside(game, "PeatRoad_TollLever");
        var lever = Map.GetNode("PeatRoad_TollLever").Coordinates;
        TouchTile(game, lever.X, lever.Y, untilOpen: false);
        // The two waits, .2 and 2.2 seconds, break the deed off early and late. The reload is
        // started without waiting for the map to become idle.
        game.Play(seconds);
        game.Bootstrapper.ReloadGameAsync().Forget();
        game.Play(5);
        game.AssertIsWell();
    }

    /// <summary>The land is gone, or the team that fights there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseBookCustomerSupportTakesAwayBeginsItAnew(bool fights)
    {
        using var game = EnterTheMoor();
        // The pin leaves its first tile, so that finding it on (5,1) at the end shows that the
        // book was begun anew.
        TouchTile(game, 5, 3);
        if (fights) BeginFight(game);
        TakeFirstBook(game);
        // The game comes back to MainState by itself once the book is taken; the test touches
        // nothing to get there.
        game.Until(() => game.State == "MainState");
        game.EnterQuietly();
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);
        Assert.Equal(new TileIndex(5, 1), Avatar.CurrentClientTile);
        game.AssertIsWell();
    }

    /// <summary>
    /// Here the reset arrives during a story fight, which does not depend on the book. The fight
    /// must go on undisturbed, and the way from its results to the shelf must then find the first
    /// book open and beginning with its dialog.
    /// </summary>
    [Fact]
    public void WhoFightsElsewhereGoesOnAndFindsTheBookAsNew()
    {
        using var game = EnterTheMoor();
        NextFight.Prepare(game, GameplayMode.Story);
        NextFight.Go(game, "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        TakeFirstBook(game);
        game.Play(3);
        Assert.Equal("CombatState", game.State);
        game.Touch("Pause");
        game.Play(.5);
        game.Touch("Flee");
        game.Until(() => game.State == "MissionResultsState");
        NextFight.Go(game, "AdventureState");
        Assert.Equal(CampaignCardState.Open, Books[0].CardState);
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);
        game.AssertIsWell();
    }

    /// <summary>
    /// The reset is delivered as a command with its data in JSON, naming the first book by its
    /// campaign id.
    /// </summary>
    static void TakeFirstBook(InstalledGame game) => game.Receive<ResetPowerGatedCampaignSupportCommand>("""{"_campaignId": "CampaignBread"}""");

    /// <summary>
    /// The stage has to hold exactly one node of this type; Single throws otherwise.
    /// </summary>
    static void Visit(InstalledGame game, AdventureNodeType type) => Visit(game, Map.GetNodesOfType(type).Single().Id);

    /// <summary>
    /// For places that answer with a popup. The popup has to be open and its transition over before
    /// a caller touches a button in it; fights lead to another screen and go through BeginFight.
    /// </summary>
    static void Visit(InstalledGame game, string place)
    {
        var node = Map.GetNode(place);
        StandBeside(game, place);
        TouchTile(game, node.Coordinates.X, node.Coordinates.Y, untilOpen: false);
        game.Until(() => PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        game.Play(1);
    }

    static void DoEverything(InstalledGame game) =>
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        {
            // The running index is passed as the last argument, so the claims are recorded as 0,
            // 1, 2 and so on and stay distinct.
            foreach (var step in Campaign.GetNodeSteps(NodeStepType.ClaimReward).Index()) Campaign.RewardsModel.SetRewardsClaimedFromStep("", "", $"{step.Index}");
            foreach (var step in Campaign.GetNodeSteps(NodeStepType.StartQuest).Where(step => !Campaign.QuestList.HasQuest(step.Param1)))
                Campaign.QuestList.StartQuest(context.GetAdventureData().GetAdventureQuestDefinition(step.Param1));
            // Missing quests are started above first, so that this loop completes them together
            // with those already under way.
            foreach (var quest in Campaign.QuestList.QuestProgresses) quest.CurrentProgress = quest.QuestDefinition.RequiredProgress;
            game.Player.AdventureModel!.SaveCurrentCampaignDetails();
        }));

    /// <summary>
    /// Goes to the first battle node of the stage and stops when the battle takes input. The
    /// fighting has not begun by then; callers touch Start themselves where they need a result.
    /// </summary>
    static void BeginFight(InstalledGame game)
    {
        var fight = Map.GetNodesOfType(AdventureNodeType.Battle)[0];
        StandBeside(game, fight.Id);
        TouchTile(game, fight.Coordinates.X, fight.Coordinates.Y, untilOpen: false);
        game.Until(() => game.State == "MissionDetailsState");
        game.Play(3);
        game.TouchUntil("Next", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    /// <summary>There is no fog, and a way.</summary>
    static void StandBeside(InstalledGame game, string place)
    {
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
        {
            // The tiles are copied into a list first, because the loop takes away the fog that it
            // would otherwise be reading.
            foreach (var fog in Map.GetFogTileIndices().ToList()) Map.TileGrid.RemoveFogTileAt(fog);
            // Somebody may live on the only way there.
            Map.CurrentTile = Map.TileGrid.GetNeighbours(Map.GetNode(place).Coordinates).First(tile => Map.TileGrid.IsWithinMap(tile)
                && Map.TileGrid.TileFlags[Map.TileGrid.GetIndexFromTileIndex(tile)] is AdventureTileFlags.None or AdventureTileFlags.Interactable);
            // The chosen neighbour may be a place itself, so its node is removed and the pin can
            // stand there.
            Map.TileGrid.RemoveNodeTileAt(Map.CurrentTile);
        }));
        // The model was moved without a walk, so the pin on screen has to be brought to the same
        // tile.
        Avatar.SyncWithMapModel();
    }

    /// <summary>
    /// A change to the map is asked for twice at a bad moment. After the player has left for the
    /// town it must have no effect, and the shelf is shown on the return. Asked for just before the
    /// screen resumes, it must still end in an idle map.
    /// </summary>
    [Fact]
    public void ABookThatOpensTooLateStaysOnTheShelf()
    {
        using var game = EnterTheMoor();
        var moor = World.Find<AdventureViewController>()!;
        moor.OpenDoor(new() { To = "BrenmoorState" }).Forget();
        game.Until(() => game.State == "BrenmoorState");
        moor.ChangeViewState(ViewState.Map);
        game.TouchUntil("Signpost", "AdventureState");
        game.Play(2);
        Assert.Equal(ViewState.CampaignSelection, moor.CurrentState);

        // The screen has just come to rest, and the land is not there yet.
        moor.ChangeViewState(ViewState.Map);
        moor.ResumeState();
        UntilOpen(game);
        game.AssertIsWell();
    }

    [Fact]
    public void WhoeverClosesAPaperWithADoubleClickGoesNowhere()
    {
        using var game = EnterTheMoor();
        var (eye, place) = (World.Find<TilemapCameraMovement>()!, World.Find<AdventureGraphVisualizer>()!.GetTileWorldCoordinates(new(3, 2)));
        // The camera is set 4 units below the tile, and the tile's place on screen is then kept.
        // All three presses hit that same point.
        eye.SetCameraToPosition(place with { Y = place.Y - 4 });
        var seen = eye.Camera.WorldToScreen(place);
        game.Touch("Help");
        game.UntilSeen("AdventureInfoPopup");
        Press();
        game.Play(.25);
        Assert.False(PopupController.IsAnyPopupOpen);
        // This press follows the first by about a third of a second. The first closed the paper;
        // the second must not be taken as a step on the map, so the pin stays on (5,1). Only the
        // third, on an idle map, makes it walk.
        Press();
        UntilOpen(game);
        Assert.Equal(new TileIndex(5, 1), Avatar.CurrentClientTile);
        Press();
        UntilOpen(game);
        Assert.NotEqual(new TileIndex(5, 1), Avatar.CurrentClientTile);

        void Press()
        {
            Pointers.Current.Press(new(seen.X, seen.Y));
            Pointers.Current.Release(new(seen.X, seen.Y));
            game.Play(.1);
        }
    }

    /// <summary>
    /// The state machine is asked for the adventure directly, past the town's signpost, by a player
    /// who has opened no missions yet. The player is sent to the town, and three more seconds show
    /// that they stay there.
    /// </summary>
    [Fact]
    public void WhoeverIsLedThereTooEarlyComesToTheTown()
    {
        using var game = new InstalledGame().Start();
        game.Enter();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState")).Forget();
        game.Until(() => game.State == "BrenmoorState");
        game.Play(3);
        Assert.Equal("BrenmoorState", game.State);
        game.AssertIsWell();
    }

    [Fact]
    public void WhereNoLandCanBeDrawnTheShelfSaysSo()
    {
        using var game = EnterTheMoor();
        // Without this service the map cannot be set up. The view has to fall back to the shelf
        // and open a message instead of staying half changed.
        game.Bootstrapper.IocContainer.UnregisterSingleton<QuestNotificationStorage>();
        World.Find<AdventureViewController>()!.ChangeViewState(ViewState.Map);
        game.Until(() => PopupController.IsPopupOpen("AdventureMessagePopup"));
        Assert.Equal(ViewState.CampaignSelection, World.Find<AdventureViewController>()!.CurrentState);
    }

    /// <summary>
    /// The path is listed backwards, from its end to the start. From (4,2) to the place on (2,2) it
    /// ends on (3,2), one tile before it. A way to the tile one stands on names that tile twice,
    /// and a target that cannot be reached gives an empty path.
    /// </summary>
    [Theory]
    [InlineData(4, 2, 2, 2, "(3,2) (4,2)")]
    [InlineData(5, 1, 5, 1, "(5,1) (5,1)")]
    [InlineData(5, 1, 0, 0, "")]
    public void WaysStopBeforePlaces(int x, int y, int toX, int toY, string expected)
    {
        var map = new AdventureMapModel();
        map.Initialize(ShippedContent.Load().GetAdventureData().GetAdventureStageDefinition("PeatRoad"));
        // A newly initialised map has fog, so it is cleared on (3,2) and around it, just enough
        // for the first case.
        foreach (var tile in map.TileGrid.GetNeighbours(new(3, 2)).Append(new(3, 2))) map.TileGrid.RemoveFogTileAt(tile);
        Assert.Equal(expected, string.Join(' ', PathProvider.GetTileIndexPathTo(map.TileGrid, new(x, y), new(toX, toY))));
    }

    /// <summary>The same card looks the same on each visit, and nothing about it tells how its neighbours look.</summary>
    [Fact]
    public void EachCardOfTheGroundHasATone()
    {
        using var screen = new TestScreen();
        var tones = screen.Show("""<Object><TileColorRandomizer><Sets><Item saturationMax="0" valueMin="0.5"><TileKeys><Item>tiles/Moss</Item></TileKeys></Item></Sets></TileColorRandomizer></Object>""").Get<TileColorRandomizer>()!;
        var cells = (from y in Enumerable.Range(-20, 40) from x in Enumerable.Range(-20, 40) select new Cell(x, y)).ToList();
        Assert.All(cells, cell => Assert.InRange(Tone(cell), .5f, 1));
        // The query is lazy and runs once for each side, so the tones are really asked for twice.
        Assert.Equal(cells.Select(Tone), cells.Select(Tone));
        // Even tones between .5 and 1 have a mean of .75 and a variance of .5 * .5 / 12 = 1/48.
        // The average product of two deviations, times 48, is therefore their correlation, and it
        // must stay within .1 of 0 for these near neighbours.
        foreach (var (right, up) in ((int, int)[])[(1, 0), (2, 0), (0, 1), (0, 2), (1, 1)])
            Assert.InRange(cells.Average(cell => (Tone(cell) - .75f) * (Tone(new(cell.X + right, cell.Y + up)) - .75f)) * 48, -.1, .1);
        Assert.Equal(Color.White, tones.GetColor("tiles/Unknown", default));

        // The saturation is at most 0, so the colour is a grey and the green channel alone gives
        // its tone.
        float Tone(Cell cell) => tones.GetColor("tiles/Moss", cell).G;
    }

    [Fact]
    public void TheSameTilesAreStrewnEverywhere()
    {
        var things = new DecorationEffectDefinition { RandomizationSeed = 7, FrequencyThreshold = .88 };
        var strewn = from y in Enumerable.Range(-2, 8) from x in Enumerable.Range(-3, 11) where AdventureMapEffectsController.IsTileRandomlySelectedForDecorationEffect(new(x, y), things) select $"({x},{y})";
        // Seed 7 picks 25 of these 88 tiles. The exact list is compared, not just the count, so a
        // different way of drawing them shows up here even if it strews as many.
        Assert.Equal("(-3,-2) (-1,-2) (4,-2) (7,-2) (-3,-1) (0,-1) (7,-1) (0,1) (1,1) (4,1) (6,1) (7,1) (-2,2) (-1,2) (0,2) (1,2) (7,2) (4,3) (-3,4) (0,4) (1,4) (3,4) (-3,5) (4,5) (6,5)", string.Join(' ', strewn));
    }

    static AdventureMapViewControllerComponent Screen => World.Find<AdventureMapViewControllerComponent>()!;

    static AdventurePlayerController Avatar => World.Find<AdventurePlayerController>()!;

    /// <summary>
    /// Collected anew on each call from the shelf's cards, so a book that has come or gone since
    /// the last call is taken into account.
    /// </summary>
    static List<CampaignCardViewModel> Books =>
        [.. World.Find<AdventureViewController>()!.Owner.AllInChildren<DataContext>().Select(place => place.ViewModelInstance).OfType<CampaignCardViewModel>()];

    /// <summary>
    /// Goes through the bootstrapper found in the world, so the static helpers need no reference to
    /// the game and see the current run.
    /// </summary>
    static ICampaignProgressModel Campaign => World.Find<Bootstrapper>()!.IocContainer.GetRequiredSingleton<ICampaignController>().Campaign;

    static IAdventureMapModel Map => Campaign.CurrentStage.MapModel;

    /// <summary>A player of the fourth chapter stands on the land of the first book.</summary>
    static InstalledGame EnterTheMoor()
    {
        // The caller owns the returned game and disposes of it. The pin stands on (5,1) and the
        // opening dialog is over.
        var game = new InstalledGame().Start();
        game.Enter();
        game.OpenMission(8, chapter: 4);
        OpenBook(game);
        EndDialog(game);
        UntilOpen(game);
        return game;
    }

    /// <summary>
    /// Waits for the difference between the game's own clock and midnight UTC on the 2nd of the
    /// month, so it can be called repeatedly with later months: from 2 June to 2 July it waits 30
    /// days.
    /// </summary>
    static void WaitForTheFair(InstalledGame game, int month) => game.Wait(new DateTimeOffset(2030, month, 2, 0, 0, 0, TimeSpan.Zero) - game.Bootstrapper.Clock.GetUtcNow());

    /// <summary>From the town to the shelf, where its book gets a name of its own.</summary>
    static void VisitTheFair(InstalledGame game, int month)
    {
        // The date is changed first, so that the fair is already due when the shelf is entered.
        // The player has to be in the town.
        WaitForTheFair(game, month);
        game.TouchUntil("Signpost", "AdventureState");
        World.Find<AdventureViewController>()!.Owner.AllInChildren<DataContext>()
            .Find(book => book.ViewModelInstance is CampaignCardViewModel { IsEventCampaign: true })!.Owner.Children[0].Name = "Fair";
    }

    static void OpenBook(InstalledGame game, string cover = "Cover")
    {
        // The way is taken from wherever the player is: from the story over the town, from the
        // town, or straight from the shelf.
        if (game.State == "StoryState") game.TouchUntil("Town", "BrenmoorState");
        if (game.State == "BrenmoorState") game.TouchUntil("Signpost", "AdventureState");
        // The pattern also holds when there is no transition manager at all.
        game.Until(() => World.Find<TransitionManager>() is not { Running: true });
        game.Touch(cover);
        game.UntilSeen("AdventureDetails");
        // Returns without waiting for the map. The caller goes on with EndDialog for a new book,
        // or with UntilOpen for one already begun.
        game.Touch("Start");
    }

    static void EndDialog(InstalledGame game)
    {
        // Waits for a dialog to come up, so it may be called only where one is due.
        game.Until(() => PopupController.IsPopupOpen("CharacterDialog") && !PopupController.TransitionActive);
        while (PopupController.IsPopupOpen("CharacterDialog"))
        {
            game.Play(1);
            // The dialog can close during the second before, and then there would be no button to
            // touch.
            if (PopupController.IsPopupOpen("CharacterDialog")) game.Touch("Next");
        }
    }

    /// <summary>Nothing happens on the map any more.</summary>
    static void UntilOpen(InstalledGame game)
    {
        // A touch needs a moment to take effect; without this second the map could still count as
        // idle from before.
        game.Play(1);
        game.Until(() => World.Find<AdventureMapViewControllerComponent>() is { IsIdle: true });
    }

    /// <summary>
    /// Callers pass false for untilOpen when the touch leads to a popup, a dialog or another
    /// screen, where they wait for that instead of an idle map.
    /// </summary>
    static void TouchTile(InstalledGame game, int x, int y, bool untilOpen = true)
    {
        var (eye, place) = (World.Find<TilemapCameraMovement>()!, World.Find<AdventureGraphVisualizer>()!.GetTileWorldCoordinates(new(x, y)));
        // The camera is centred on the tile before its screen point is worked out, so the press
        // lands on the tile wherever the map was scrolled to.
        eye.SetCameraToPosition(place);
        var seen = eye.Camera.WorldToScreen(place);
        Pointers.Current.Press(new(seen.X, seen.Y));
        Pointers.Current.Release(new(seen.X, seen.Y));
        if (untilOpen) UntilOpen(game);
    }
}
