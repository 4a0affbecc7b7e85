/*
 * Runs short scripts of tutorial steps in a started game, and checks what they show, what they
 * wait for, what they skip and what they leave behind. Run turns lines of text into steps named
 * Script_0, Script_1 and so on, loads them and starts the lesson without awaiting it, because the
 * test itself has to play the frames in which it goes on. A lesson's task may end without the
 * lesson counting as completed, so the tests look at both. Those about shipped lessons first call
 * Forget, and then let the game begin the lesson by itself.
 */
namespace Corvel.Client.Tests.Tutorial;

using System.Numerics;
using Corvel.DevTools;

/// <summary>Scripts of a few steps, run on the map of the real game.</summary>
public sealed class TutorialStepTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    /// <summary>
    /// The field is filled before this body runs, so the game has been started by now. Enter leads
    /// on to the map, where the tests begin.
    /// </summary>
    public TutorialStepTests() => game.Enter();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asked of the container at each use and not kept, since a test may pass through the start
    /// screen and enter the game again.
    /// </summary>
    TutorialController Lessons => game.Bootstrapper.IocContainer.GetRequiredSingleton<TutorialController>();

    /// <summary>Every step that needs nobody's answer and no fight.</summary>
    [Fact]
    public void AScriptRunsThroughEveryKindOfStep()
    {
        // Among the good parameters stand some that lead nowhere: the unclosed Dust(5, the item
        // Nothing, Hero_Nobody and the object Nowhere. The script must reach its end in spite of
        // them. The two spaces before Nobody leave the third parameter empty and make Nobody the
        // fourth.
        var run = Run("""
            DeferringCheckpoint Start
            Checkpoint Start MetaState/StoryState
            SetCommandFilter ClosePopupCommand
            EnsureItemAmount Coins(5000),Dust(5
            EnsureItemAmount Coins(1)
            ResetInventory Diamonds(7),Nothing(3)
            ResetCharacter Hero_BramTolliver
            ResetBattleTeam Hero_PipMarrow,Hero_Nobody,Hero_BramTolliver
            AddCharacterToTeam Hero_NellThorne
            InitializeMission
            MarkTutorialCompleted Other
            ShowTextBox TutorialTextBox {Tutorial.Tasks};{Tutorial.Auto,icons/Auto} false true
            HideTextBox TutorialTextBox
            ShowMinimalDialog MinimalDialog Tutorial.Tasks PIP
            ShowTooltip Heroes Hand Tap
            ShowHighlightingArea Journey Light  Nobody
            HideTooltip Heroes
            HideTooltipMultiple Journey
            SetSceneObjectActive Nowhere true
            SetScrollRectVerticalScrollingActive Nowhere true
            PlayMusic HomeMusic true
            WaitForDelay 300
            WaitForState StoryState
            RemoveCommandFilter
            """);
        game.Until(() => run.IsCompleted);
        var player = game.Player;
        Assert.True(Lessons.HasCompleted("Script") && Lessons.HasCompleted("Other"));
        // Coins were ensured twice, first 5000 and then 1, and stay at 5000: ensuring fills up and
        // takes nothing away. Diamonds are reset to the 7 that the script names.
        Assert.Equal((5000, 7), (player.MainInventory.GetAmountWithDefinitionId("Coins"), player.MainInventory.GetAmountWithDefinitionId("Diamonds")));
        Assert.NotNull(player.CurrentMission.BattleLevelInstance);
        game.Play(1);
        // No step of the script hides the MinimalDialog, so it is the end of the lesson that has
        // to close it.
        Assert.Empty(Popups.Visible);
        Assert.Empty(World.FindAll<FollowTransformController>());
        game.AssertIsWell();
    }

    /// <summary>What cannot happen holds nobody fast, and a lesson that ends leaves nothing behind.</summary>
    [Theory]
    [InlineData("WaitForSwapGems 1 1 1 2", "is skipped")]
    [InlineData("WaitForSelectCharacter Hero_Nobody", "is skipped")]
    [InlineData("WaitForGachaPurchase Nothing", "is skipped")]
    [InlineData("WaitForPortalMissionInitialization 1.2.1", "is skipped")]
    [InlineData("WaitForExecuteCharacterAbility Hero_PipMarrow", "is skipped")]
    [InlineData("WaitForAbilityTooltipShown", "is skipped")]
    [InlineData("WaitForTurnAnimated", "there is no fight")]
    [InlineData("WaitForBattleStarted", "there is no fight")]
    [InlineData("ShowTooltip Nowhere Hand", "Could not find tutorial anchor")]
    [InlineData("ShowTooltip Heroes Hand Tap InventoryItem(Hero_Nobody)", "which is not there")]
    [InlineData("HideTooltip Heroes", "Could not find tooltip")]
    public void WhatCannotHappenHoldsNobodyFast(string step, string logged)
    {
        // Speech and filter come first, so that the lesson has something to leave behind when its
        // last step cannot happen.
        var run = Run("ShowMinimalDialog MinimalDialog Tutorial.Tasks pip\nSetCommandFilter ClosePopupCommand\n" + step);
        game.Until(() => run.IsCompleted);
        game.Play(1);
        Assert.Contains(game.Log, line => line.Contains(logged));
        Assert.Empty(Popups.Visible);
        // The button leads to the heroes only if the command filter went away together with the
        // lesson.
        game.Touch("Heroes");
        game.Until(() => game.State == "RosterState");
    }

    /// <summary>As on a page whose tab the player has changed before the hint came.</summary>
    [Fact]
    public void WhatIsHiddenIsNotPointedAt()
    {
        // The anchor still exists but is switched off, unlike the name Nowhere in the test above,
        // which belongs to none.
        World.FindAll<TutorialAnchor>().Single(anchor => anchor.AnchorId == "Market").Owner.SetActive(false);
        var run = Run("ShowTooltip Market Hand Tap");
        game.Until(() => run.IsCompleted);
        game.AssertIsWell();
    }

    /// <summary>Whoever comes back to the list finds it where it was, and Bram has no card there.</summary>
    [Fact]
    public void AHintScrollsToTheHeroOfWhomItSpeaks()
    {
        // The many copies of Nell make the list long, so that the lesson has to scroll before its
        // hand can lie on Bram.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Character{Hero_NellThorne(40)}"));
        game.TouchUntil("Heroes", "RosterState");
        World.FindObject("List")!.Get<ScrollView>()!.NormalizedPosition = default;
        game.Play(.5);
        // The last step waits for a command and so keeps the lesson open; otherwise the hand would
        // be gone before it could be counted.
        Run("ScrollContentToCharacter Hero_BramTolliver Roster true\nShowTooltip Roster Hand Tap InventoryItem(Hero_BramTolliver)\nWaitForClientCommand  false false");
        game.Until(() => Lessons.CurrentStepId == "Script_2");
        Assert.Single(World.FindAll<FollowTransformController>());
    }

    /// <summary>A quick finger may have led away before the hint waited for it. Then nobody has read it, and it comes again.</summary>
    [Fact]
    public void AHintStaysOnItsScreenUntilItWasRead()
    {
        var run = Run("ShowMinimalDialog MinimalDialog Tutorial.Market bram\nShowTooltip Market Hand Tap\nWaitForClientCommand  false false\nHideTooltip Market\nHideTextBox MinimalDialog");
        game.Until(() => Lessons.CurrentStepId == "Script_2");
        // The screen changes while the lesson has only just begun to wait, so it must end with its
        // speech closed and without counting as completed.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("TaskListState");
        game.Until(() => run.IsCompleted && game.State == "TaskListState");
        game.Play(1);
        Assert.Empty(Popups.Visible);
        Assert.False(Lessons.HasCompleted("Script"));
        game.GoBack();
        // The same lesson is left after .2 seconds and again after 1.5. Both times its task ends,
        // but only the longer stay counts as having read it. The steps are still loaded from the
        // first Run, so RunTutorial is enough, and each round ends on the map, where the next one
        // begins.
        foreach (var (seconds, isRead) in new[] { (.2, false), (1.5, true) })
        {
            run = Lessons.RunTutorial("Script", null);
            game.Until(() => Lessons.CurrentStepId == "Script_2");
            game.Play(seconds);
            game.TouchUntil("Heroes", "RosterState");
            Assert.Equal((true, isRead), (run.IsCompleted, Lessons.HasCompleted("Script")));
            game.TouchUntil("Journey", "StoryState");
        }
    }

    /// <summary>By itself, or by way of the bar, where other places may stay shut meanwhile.</summary>
    [Theory]
    [InlineData("GoToState MetaState/RosterState", "", "")]
    [InlineData("WaitForState RosterState", "", "Heroes")]
    [InlineData("WaitForChangeState RosterState", "Town", "Heroes")]
    [InlineData("OverrideChangeState MetaState/RosterState\nWaitForState RosterState", "", "Town")]
    public void ALessonLeadsToAnotherScreenAndPointsThere(string way, string shut, string open)
    {
        game.OpenMission(5, chapter: 2);
        var run = Run($"ShowTooltip Heroes Hand Tap\n{way}\nHideTooltip Heroes\nShowTooltip Roster Hand Tap InventoryItem(Hero_BramTolliver)\nWaitForClientCommand  false false\nHideTooltip Roster");
        // One of the cases puts two steps in the middle and the others one, so later numbers
        // differ. Waiting until Script_0 is over suits them all.
        game.Until(() => Lessons.CurrentStepId != "Script_0");
        // While the lesson waits for the heroes, the other button must do nothing, even after
        // three seconds.
        if (shut.Length > 0)
        {
            game.Touch(shut);
            game.Play(3);
            Assert.Equal("StoryState", game.State);
        }
        // Where no button is named, the lesson changes the screen by itself. In the last case the
        // touch is on Town, and the override turns it towards the heroes.
        if (open.Length > 0) game.Touch(open);
        game.Until(() => game.State == "RosterState");
        game.Play(3);
        Assert.False(run.IsCompleted);
        // Just one hand may be left, and the nearest anchor above it must be Roster. This also
        // shows that the hand on the Heroes button is gone.
        Assert.Equal("Roster", Assert.Single(World.FindAll<FollowTransformController>()).Owner.InParents<TutorialAnchor>()!.AnchorId);
        game.TouchUntil("Journey", "StoryState");
        Assert.True(Lessons.HasCompleted("Script"));
        game.AssertIsWell();
    }

    /// <summary>
    /// The detour over the mission's page neither ends the lesson nor fulfils it: it waits for
    /// RosterState, and any other screen leaves it in Script_1.
    /// </summary>
    [Fact]
    public void WhoeverPressesPlayInsteadOfFollowingALessonComesBackAndGoesOnWithIt()
    {
        var run = Run("ShowTooltip Heroes Hand Tap\nWaitForChangeState RosterState");
        game.Until(() => Lessons.CurrentStepId == "Script_1");
        game.TouchUntil("Play", "MissionDetailsState");
        game.GoBack();
        Assert.Equal(("StoryState", false), (game.State, run.IsCompleted));
        game.TouchUntil("Heroes", "RosterState");
        game.Until(() => run.IsCompleted);
        game.AssertIsWell();
    }

    /// <summary>A quick finger was there before the lesson waited. Its own page, where its door may be, stays.</summary>
    [Theory]
    [InlineData("TaskListState", false, "StoryState")]
    [InlineData("DruskState", false, "BrenmoorState")]
    [InlineData("TaskListState", true, "TaskListState")]
    public void APageIsLeftUnlessTheLessonBeganThere(string page, bool beganThere, string next)
    {
        game.OpenMission(5, chapter: 2);
        if (beganThere) Open();
        // The delay of half a second leaves time to open the page before the lesson begins to wait
        // for a change of screen. If the page was opened before Run, the lesson began there, and
        // going back must not leave it.
        Run("WaitForDelay 500\nWaitForChangeState RosterState");
        if (!beganThere) Open();
        game.Until(() => Lessons.CurrentStepId == "Script_1" && game.State == page);
        game.Play(1);
        game.GoBack();
        Assert.Equal(next, game.State);

        void Open() => game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync(page);
    }

    /// <summary>Nobody could go on with the fight before it is over.</summary>
    [Fact]
    public void ADelayEndsInAHaltedFight()
    {
        // With the scale at zero the game's own time stands still, so the delay has to count real
        // frames' time. 300 are milliseconds: after .2 seconds it still runs, after .5 it is over.
        Time.Scale = 0;
        var run = Run("WaitForDelay 300");
        game.Play(.2);
        Assert.False(run.IsCompleted);
        game.Play(.3);
        Assert.True(run.IsCompleted);
    }

    /// <summary>Its speech takes a moment to close, and the next lesson has begun by then.</summary>
    [Fact]
    public void ALessonThatWasStoppedTakesNothingFromTheNext()
    {
        var stopped = Run("ShowMinimalDialog MinimalDialog Tutorial.Tasks pip true");
        // The speech must be fully open before the lesson is stopped, so that its closing takes a
        // while and overlaps with the next lesson.
        game.Until(() => PopupController.IsPopupOpen("MinimalDialog") && !PopupController.TransitionActive);
        Lessons.StopActiveTutorial();
        Run("SetCommandFilter ClosePopupCommand\nShowTooltip Heroes Hand Tap\nWaitForClientCommand ClosePopup false false", "Next");
        // Shows that the two do overlap: the first lesson is still closing its speech while the
        // next has already begun.
        Assert.False(stopped.IsCompleted);
        game.Until(() => stopped.IsCompleted);
        game.Play(1);
        Assert.Empty(Popups.Visible);
        Assert.Single(World.FindAll<FollowTransformController>());
        // The filter belongs to the second lesson and must have outlived the end of the first, so
        // this touch leads nowhere.
        game.Touch("Heroes");
        game.Play(1);
        Assert.Equal("StoryState", game.State);
    }

    /// <summary>It had to wait until the speech before it had closed.</summary>
    [Fact]
    public void ASpeechThatComesTooLateGoesAgain()
    {
        Run("ShowMinimalDialog MinimalDialog Tutorial.Tasks pip true");
        game.Until(() => PopupController.IsPopupOpen("MinimalDialog") && !PopupController.TransitionActive);
        Lessons.StopActiveTutorial();
        // The speech before it is still closing, so this one has to wait, and it is stopped before
        // it could open. Once its task ends, no popup may be left.
        var next = Run("ShowMinimalDialog MinimalDialog Tutorial.Market bram true", "Next");
        Lessons.StopActiveTutorial();
        Assert.False(next.IsCompleted);
        game.Until(() => next.IsCompleted);
        Assert.Empty(Popups.Visible);
    }

    /// <summary>Whoever is to gain the star cannot make room as well.</summary>
    [Fact]
    public void ALessonLeadsThroughAPromotion()
    {
        var services = game.Bootstrapper.IocContainer;
        // A second Bram is needed, since one gains the star and another is given up for it.
        services.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        services.GetRequiredSingleton<IStateMachine>().EnterAsync("CharacterPromotionState");
        game.Until(() => game.State == "CharacterPromotionState");
        game.Play(1);
        var run = Run("""
            ShowTooltip CharacterPromotion Hand Tap CharacterPromotion(Hero_BramTolliver)
            WaitForSelectCharacter Hero_BramTolliver
            WaitForSelectIngredientCharacter Hero_BramTolliver
            HideTooltip CharacterPromotion
            """);
        game.Until(() => Lessons.CurrentStepId == "Script_1");
        Choose(0);
        game.Until(() => Lessons.CurrentStepId == "Script_2");
        // The same card again: the hero who is to gain the star does not count as an ingredient,
        // so the lesson goes on waiting until the other card is chosen.
        Choose(0);
        Assert.False(run.IsCompleted);
        Choose(1);
        game.Until(() => run.IsCompleted);
        Assert.True(Lessons.HasCompleted("Script"));

        void Choose(int place)
        {
            // The place counts among Bram's cards alone, in the order in which the world lists
            // them, and they are looked up anew for each choice. With too few of them ElementAt
            // throws.
            World.FindAll<DataContext>().Where(card => card.ViewModelInstance is PromotionCharacterInstanceViewModel { Item.DefinitionId: "Hero_BramTolliver" }).ElementAt(place).Get<Button>()!.Click();
            game.Play(.5);
        }
    }

    /// <summary>Of six rooms one is open, and nothing else is to be done. The board comes back to it, wherever the player has looked.</summary>
    [Fact]
    public void ALessonLeadsIntoTheFirstRoomBehindTheGate()
    {
        game.OpenMission(5, chapter: 3);
        game.TouchUntil("Town", "BrenmoorState");
        game.Touch("Gate");
        game.UntilSeen("PortalOpening");
        game.TouchUntil("Confirm", "PortalState");
        game.Play(1);
        var board = World.FindObject("Board")!.Get<ScrollView>()!;
        // The board is moved to its far end, so that the lesson has to bring the room back into
        // view.
        board.NormalizedPosition = Vector2.One;
        // Two rooms are named and the closed one stands first. The hand must pass over 1.3.1 and
        // lie on 1.2.1.
        var run = Run("ShowTooltipPortal PortalNode Hand Tap\nWaitForPortalMissionInitialization 1.3.1;1.2.1\nHideTooltipMultiple PortalNode");
        game.Until(() => Lessons.CurrentStepId == "Script_1");
        var room = Assert.Single(World.FindAll<FollowTransformController>()).Owner.InParents<DataContext>()!;
        Assert.Equal("1.2.1", Assert.IsType<PortalMissionViewModel>(room.ViewModelInstance).Node.Id);
        game.Touch("Help");
        game.Play(1);
        Assert.False(PopupController.IsAnyPopupOpen || run.IsCompleted);
        // The board cannot be scrolled by the player while the hand points into it, and it can
        // again once the lesson is over.
        Assert.False(board.Vertical);
        // Touch goes by name, so the room that the hand lies on gets one of its own.
        room.Owner.Name = "Room";
        game.Touch("Room");
        game.Until(() => run.IsCompleted && game.State == "MissionDetailsState");
        Assert.True(board.Vertical);
        Assert.Empty(World.FindAll<FollowTransformController>());
    }

    /// <summary>On the speech, on what is lit, and on the dark around it.</summary>
    [Theory]
    [InlineData("Words")]
    [InlineData("Journey")]
    [InlineData("Heroes")]
    public void WhileOneThingIsLitAnyTouchGoesOnWithTheLessonAndDoesNothingElse(string place)
    {
        var run = Run("ShowHighlightingArea Journey Light\nShowMinimalDialog MinimalDialog Tutorial.Tasks pip true\nHideTooltip Journey");
        game.Until(() => PopupController.IsPopupOpen("MinimalDialog") && !PopupController.TransitionActive);
        TouchAt(place == "Words" ? Words : World.FindObject(place)!);
        game.Until(() => run.IsCompleted);
        game.Play(1);
        // A touch on Heroes that went through to the button would have led to RosterState by now.
        Assert.Equal("StoryState", game.State);
        Assert.Empty(World.FindAll<HighlightAreaController>());
    }

    /// <summary>
    /// Closing the speech is not the command that the lesson waits for. The hand stays, and the
    /// lesson ends once the button under it is used.
    /// </summary>
    [Fact]
    public void WhoeverHasReadTheSpeechStillSeesWhereTheHandPoints()
    {
        var run = Run("ShowMinimalDialog MinimalDialog Tutorial.Levels bram\nShowTooltip Heroes Hand Tap\nWaitForClientCommand  false false\nHideTooltip Heroes");
        game.Until(() => Lessons.CurrentStepId == "Script_2");
        game.Until(() => !PopupController.TransitionActive);
        TouchAt(Words);
        game.Until(() => !PopupController.IsPopupOpen("MinimalDialog"));
        Assert.False(run.IsCompleted);
        Assert.Single(World.FindAll<FollowTransformController>());
        game.Touch("Heroes");
        game.Until(() => run.IsCompleted && game.State == "RosterState");
    }

    /// <summary>The team walks to the next lamp for seconds, and the button does not wait for it.</summary>
    [Fact]
    public void WhoeverPressesOnAtOnceGetsTheWaitingHintFirstAndThenTheMission()
    {
        Forget("Summon");
        game.OpenMission(3);
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, EndCondition.Victory));
        game.Until(() => game.State == "MissionResultsState");
        game.Play(3);
        game.Touch("Claim");
        game.Until(() => game.State == "StoryState");
        game.Play(.5);
        // Two touches follow .5 and .8 seconds after the map is back. Neither may open the
        // mission: the hint has to come first and wait in Summon_4. The next touch on Play then
        // leads on.
        game.Touch("Play");
        game.Play(.3);
        game.Touch("Play");
        game.Play(1);
        Assert.Equal(("StoryState", "Summon_4"), (game.State, Lessons.CurrentStepId));
        game.TouchUntil("Play", "MissionDetailsState");
    }

    [Fact]
    public void TheLessonAboutClothesWaitsForSomebodyWhomTheyFit()
    {
        Forget("Clothes");
        game.OpenMission(1, chapter: 2);
        // Of three visits only the last begins the lesson: first Bram owns nothing that fits, then
        // Nell is looked at with gear that does not fit her, and then Bram with gear that does.
        Visit("Hero_BramTolliver");
        Assert.False(Lessons.IsRunning);
        game.GoBack();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Equipment{Gear_EmberHead1(1)}"));
        Visit("Hero_NellThorne");
        Assert.False(Lessons.IsRunning);
        game.GoBack();
        Visit("Hero_BramTolliver");
        Assert.Equal("Clothes_3", Lessons.CurrentStepId);

        void Visit(string hero)
        {
            game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("CharacterDetailsState", game.Player.MainInventory.FindCharactersByDefinitionId(hero).First());
            game.Until(() => game.State == "CharacterDetailsState");
            // The two seconds give the lesson time to begin. Without them, finding none running
            // would prove nothing.
            game.Play(2);
        }
    }

    [Fact]
    public void WhoeverHasLookedUpWhoBeatsWhomIsNotSentThereAgain()
    {
        Forget("Glossary");
        game.OpenMission(3);
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => Lessons.CurrentStepId == "Glossary_3");
        game.Touch("Glossary");
        // The player opens the glossary with a touch of their own while the lesson waits in
        // Glossary_3, and that alone must count it as completed.
        game.Until(() => PopupController.IsPopupOpen("BattleGlossary") && Lessons.HasCompleted("Glossary"));
    }

    /// <summary>After the conversation with which that fight begins.</summary>
    [Fact]
    public void ThornsAreExplainedWhereABigStumpStandsInTheFirstWave()
    {
        Forget("Thorns");
        Forget("Chapter2Mission4");
        game.OpenMission(4, chapter: 2);
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        game.Touch("Skip");
        game.Play(1);
        game.Touch("Next");
        game.Until(() => Lessons.CurrentStepId == "Thorns_3");
        Assert.True(PopupController.IsPopupOpen("MinimalDialog"));
        Assert.Contains(World.Find<CombatEnemyGrid>()!.GetAllEnemies(), foe => foe.EnemyModel.Id == "Enemy_Stumpback");

        // Foes stand everywhere above the board, and all gems can be seen.
        var (speech, board) = (World.Find<MinimalDialogPopupController>()!, World.Find<GemGridController>()!);
        var lowestGem = Camera.Main!.WorldToScreen(board.Grid.GetTilePositionWorld(board.GemGrid.Rows - 1, 0)).Y;
        // Heights on the screen grow upwards, so the upper edge of the speech may reach the lowest
        // row of gems at most.
        Assert.InRange(EdgesOf(speech).Top, 0, lowestGem);
        // Whoever spoke of a hero would make room, and stay on the screen.
        speech.KeepFree(new(Screen.Width / 2, 200));
        // The point to be kept free lies at height 200, so the box must now stand wholly above it
        // and still within the screen.
        Assert.InRange(EdgesOf(speech).Bottom, 200, Screen.Height);

        static (float Top, float Bottom) EdgesOf(MinimalDialogPopupController speech)
        {
            var box = speech.Owner.Find("Box")!.Get<Rectangle>()!;
            // The box hangs from the upper edge of the screen, and its offset is negative. On a
            // screen 1000 high, an offset of -700 and a height of 200 give a top of 300 and a
            // bottom of 100.
            return (Screen.Height + box.AnchoredPosition.Y, Screen.Height + box.AnchoredPosition.Y - box.Height);
        }
    }

    /// <summary>One hand leads to the town, a second one to the house, also when the player has gone elsewhere first.</summary>
    [Theory]
    [InlineData("Town", "BrenmoorState")]
    [InlineData("Heroes", "RosterState")]
    public void DrusksHouseIsShownAmongTheOthers(string place, string state)
    {
        Forget("Laboratory");
        Forget("LaboratoryHouse");
        game.OpenMission(5, chapter: 2);
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        game.Until(() => Lessons.CurrentStepId == "Laboratory_3");
        game.TouchUntil(place, state);
        // Whoever went to the heroes has not followed the first hand. The lesson about the house
        // must begin all the same as soon as they reach the town.
        if (state != "BrenmoorState") game.TouchUntil("Town", "BrenmoorState");
        game.Until(() => Lessons.CurrentStepId == "LaboratoryHouse_3");
        game.TouchUntil("Laboratory", "DruskState");
        Assert.True(Lessons.HasCompleted("LaboratoryHouse"));
        game.AssertIsWell();
    }

    /// <summary>They open over a lesson, and the place that it waits for lies under them.</summary>
    [Fact]
    public void ALessonHoldsNoRewardsBack()
    {
        var lesson = new WaitForPortalMissionInitialization();
        IClientCommand[] ways = [new ClaimGenericRewardsClientCommand(), new CollectGachaResultsClientCommand(), new BackClientCommand()];
        // The filter lets a command through by handing back the same object. The two that collect
        // rewards pass, and going back does not.
        Assert.Equal([true, true, false], ways.Select(way => lesson.FilterClientCommand(way) == way));
    }

    /// <summary>
    /// The first failure leads back to the start screen and leaves the lesson open, so it would
    /// come again. The second marks it as completed and leaves the player on the map, which is why
    /// the loop ends there without waiting for MainState.
    /// </summary>
    [Fact]
    public void ALessonThatFailsTwiceIsOver()
    {
        for (var times = 1; times <= 2; times++)
        {
            Assert.False(Lessons.HasCompleted("Script"));
            var run = Run("WaitForState Nowhere");
            game.Until(() => run.IsCompleted);
            if (times == 2) break;
            game.Until(() => game.State == "MainState");
            game.Enter();
        }
        game.Play(1);
        Assert.True(Lessons.HasCompleted("Script"));
        Assert.Equal("StoryState", game.State);
    }

    /// <summary>Of whoever speaks.</summary>
    static SceneObject Words => World.Find<MinimalDialogPopupController>()!.Owner.Find("Box/Words")!;

    /// <summary>Whatever may lie over it.</summary>
    static void TouchAt(SceneObject place)
    {
        // The canvas that holds the place turns it into a point on the screen. Press and Release
        // know nothing but this point, so a layer above the place receives the touch in its stead.
        var point = place.InParents<Canvas>()!.ToScreen(place.WorldPosition);
        Pointers.Current.Press(point);
        Pointers.Current.Release(point);
    }

    /// <summary>
    /// Sets the lesson's stored checkpoint back to Start, so that the game may begin it again by
    /// itself.
    /// </summary>
    void Forget(string lesson) => game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(
        new SetTutorialCheckpointCommand(game.Player.MainInventory, lesson, "Start"));

    /// <summary>One step a line: its type, then its parameters.</summary>
    Task Run(string script, string lesson = "Script")
    {
        // The line "ShowTooltip Heroes Hand Tap" in second place becomes the step Script_1 of type
        // ShowTooltip, with Heroes, Hand and Tap as its first three parameters and an empty
        // fourth.
        Lessons.LoadStepData(script.Split('\n').Select((line, index) =>
        {
            // Trim also removes a carriage return that splitting at line feeds may leave. Two
            // spaces in a row make an empty word, so "WaitForClientCommand  false false" has an
            // empty first parameter and false in the second and third.
            var words = line.Trim().Split(' ');
            // A missing word becomes an empty string and never null, so short lines need no
            // padding. Words after the fourth parameter are dropped.
            string Word(int place) => words.ElementAtOrDefault(place) ?? "";
            return new TutorialStepData { Id = $"{lesson}_{index}", TutorialName = lesson, StepType = words[0], Param1 = Word(1), Param2 = Word(2), Param3 = Word(3), Param4 = Word(4) };
        }).ToList());
        return Lessons.RunTutorial(lesson, null);
    }
}
