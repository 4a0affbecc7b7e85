/*
 * Plays a newcomer through the first fight and checks that its lesson can be quit, reloaded,
 * disturbed, won early, paused or fled without holding the player fast. xUnit builds the class
 * anew for each test case, so each has its own started game, which Dispose ends. Most tests let a
 * Newcomer play up to a named step such as FirstFight_8, then act on the game directly and look at
 * step, state and popups. Time moves on as the test plays it, so the short waits between touches
 * are part of what is tested.
 */
namespace Corvel.Client.Tests.Tutorial;

using Corvel.DevTools;

/// <summary>The first minutes of the game, as somebody meets them who knows nothing about it.</summary>
public sealed class FirstFightTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame { IsNewcomer = true }.Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoeverClosesTheGameAtAnyStepReachesTheSecondMission()
    {
        var newcomer = new Newcomer(game);
        // The set begins with the empty string because Step is empty while no tutorial runs;
        // without it the loop would stop before the first lesson. Each round halts at a step not
        // met before, notes it, quits and starts again.
        HashSet<string> left = [""];
        while (true)
        {
            newcomer.PlayUntil(() => !left.Contains(newcomer.Step) || HasArrived());
            if (HasArrived()) break;
            left.Add(newcomer.Step);
            game.Quit();
            game.Start();
        }
        Assert.Contains("FTUE_3", left);
        // The empty string counts too, so more than 12 entries mean that the game was closed at
        // twelve steps or more. The joined names are shown on failure.
        Assert.True(left.Count > 12, string.Join(' ', left));
        game.AssertIsWell();

        bool HasArrived() => game.State == "StoryState" && newcomer.Mission == 2;
    }

    /// <summary>As after a lost line.</summary>
    [Fact]
    public void AGameThatStartsAnewOnTheWayToTheFirstFightFindsItAgain()
    {
        game.Until(() => game.State == "MainState");
        game.Play(1);
        game.Touch("Play");
        game.Until(() => Scenes.Find("Combat") is not null);
        // The fight's scene has just been found, so the reload strikes while the way into the
        // fight is still fresh. It is not awaited: the Until below plays on until the start screen
        // is back.
        game.Play(.2);
        game.Bootstrapper.ReloadGameAsync().Forget();
        game.Until(() => game.State == "MainState");
        game.Play(1);
        game.TouchUntil("Play", "CombatState");
        game.AssertIsWell();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoeverTouchesAnythingIsNeverHeldFast(int seed)
    {
        var newcomer = new Newcomer(game);
        // Each touch takes .2 seconds, so 90 seconds make about 450 of them. The seed fixes places
        // and drags, and a failing case can be played again.
        newcomer.TouchAnywhere(90, seed);
        newcomer.PlayUntil(() => game.State == "StoryState" && newcomer.Mission == 2);
        game.AssertIsWell();
    }

    /// <summary>It tells why all this happens. Whoever presses on sees it first, and whoever skips it is asked to the heroes all the same.</summary>
    [Fact]
    public void TheFirstWayBackToTheMapLeadsThroughAFilmToTheLessonAboutLevels()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_8");
        World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, EndCondition.Victory));
        newcomer.PlayUntil(() => game.State == "StoryState" && newcomer.Mission == 2, atMostSeconds: 60);
        game.Touch("Play");
        game.Until(() => World.Find<VideoPlayer>() is { IsPlaying: true });
        game.Play(.5);
        game.Touch("Skip");
        game.Play(.5);
        game.Bootstrapper.GoBack();
        game.Play(.5);
        // The pattern is false for a missing player as well as for a halted one, so the film may
        // have been taken away altogether.
        Assert.False(World.Find<VideoPlayer>() is { IsPlaying: true });
        game.Until(() => newcomer.Step == "Levels_3");
    }

    [Fact]
    public void ASwapThatTheLessonDoesNotWantIsSeenToComeBack()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_8");
        game.Play(1);
        var board = World.Find<GemGridController>()!;
        // The gem's own object is kept, not its cell, so its place can be followed while it moves.
        // Shortly after the drag it must be elsewhere, and a second later exactly where it was,
        // with the lesson still in the same step.
        var gem = board.GemControllers.GetTileAt(1, 0)!.Owner;
        var place = gem.WorldPosition;
        Newcomer.Drag(board, new(1, 0), new(1, 1));
        game.Play(.1);
        Assert.NotEqual(place, gem.WorldPosition);
        game.Play(1);
        Assert.Equal((place, "FirstFight_8"), (gem.WorldPosition, newcomer.Step));
    }

    /// <summary>The hand does not lie on what they read.</summary>
    [Fact]
    public void WhoeverHoldsAFoeAmidTheLessonReadsWhatItCanDoAndGoesOn()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_8");
        game.Play(1);
        var (cards, hand) = (World.Find<AbilityTooltipsController>()!, World.Find<FollowTransformController>()!);
        var foe = TutorialTarget.Find($"BattleEnemy({World.Find<CombatEnemyGrid>()!.GetAllEnemies().First().EnemyModel.Id})")!.ScreenPoint;
        Pointers.Current.Press(foe);
        game.Play(1);
        Pointers.Current.Release(foe);
        game.Play(.5);
        Assert.True(cards.AnyAbilityTooltipShown);
        // The hand is hidden by its alpha and stays in the scene, so the same controller can be
        // asked again once the card is closed.
        Assert.Equal(0, hand.Get<CanvasGroup>()!.Alpha);
        Pointers.Current.Press(new(20, 20));
        Pointers.Current.Release(new(20, 20));
        game.Play(.5);
        Assert.Equal((false, 1, "FirstFight_8"), (cards.AnyAbilityTooltipShown, hand.Get<CanvasGroup>()!.Alpha, newcomer.Step));
    }

    [Fact]
    public void AFingerThatComesDownBeforeTheTurnIsOverStillOpensACard()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_12");
        var battle = World.Find<BattleSceneSetup>()!;
        var foe = World.Find<CombatEnemyGrid>()!.GetAllEnemies().Last().EnemyCenter;
        var place = Camera.Main!.WorldToScreen(foe.WorldPosition);
        Pointers.Current.Press(new(place.X, place.Y));
        game.Play(.5);
        // The finger is still down, and the turn must still be running here; otherwise the test
        // would show nothing about an early touch.
        Assert.True(battle.InputLocked);
        game.Until(() => !battle.InputLocked);
        game.Play(1);
        Assert.True(World.Find<AbilityTooltipsController>()!.AnyAbilityTooltipShown);
    }

    [Fact]
    public void AFightThatEndsAmidALessonLetsThePlayerGo()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_8");
        World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, EndCondition.Victory));
        newcomer.PlayUntil(() => game.State == "StoryState" && newcomer.Mission == 2, atMostSeconds: 60);
    }

    /// <summary>Now and then two matches charge him less. The touch that ends his call does what it would do without one.</summary>
    [Fact]
    public void PipCallsWhenHeIsReadyAndThenAsksForATarget()
    {
        var newcomer = new Newcomer(game);
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_20");
        // Taking five mana away makes sure that he is not ready, so the lesson has to wait in
        // FirstFight_23 until he is charged below.
        ChargePip(-5);
        game.Until(() => newcomer.Step == "FirstFight_23");
        game.Play(1);
        Assert.Equal("FirstFight_23", newcomer.Step);
        ChargePip(Pip.CharacterModel.MaxMana);
        game.Until(() => newcomer.Step == "FirstFight_26");
        game.Play(1);
        Pip.Owner.Name = "Pip";
        game.Touch("Pip");
        game.Until(() => World.Find<ManualTargetingController>()!.IsManualSelectionOngoing);
        game.Play(1);
        Assert.False(PopupController.IsPopupOpen("MinimalDialog"));
        game.GoBack();
        Assert.False(World.Find<ManualTargetingController>()!.IsManualSelectionOngoing);
    }

    /// <summary>Whoever runs from there meets the lesson again, from its beginning.</summary>
    [Theory]
    [InlineData("FirstFight_8")]
    [InlineData("FirstFight_26")]
    public void WhoeverHaltsTheFightAmidTheLessonFindsItAsItWas(string step)
    {
        var newcomer = new Newcomer(game);
        // It also stops at FirstFight_23, where the lesson waits for Pip's mana. For FirstFight_26
        // he is then charged by hand; for FirstFight_8 that step comes too late to matter, and
        // nothing is charged.
        newcomer.PlayUntil(() => newcomer.Step == step || newcomer.Step == "FirstFight_23");
        if (newcomer.Step != step) ChargePip(Pip.CharacterModel.MaxMana);
        game.Until(() => newcomer.Step == step);
        Touch("Pause", "Continue", "Glossary");
        var crafts = World.Find<GlossarySection>()!.Owner;
        // Touch looks for a name, so the head of this section gets one of its own.
        crafts.Find("Head")!.Name = "Fold";
        Touch("Fold");
        Assert.False(crafts.Find("Body")!.ActiveInTree);
        Touch("Close");
        Assert.Equal(step, newcomer.Step);
        Assert.Equal(["MinimalDialog"], Popups.Visible.Select(popup => popup.Name));
        Assert.Single(World.FindAll<FollowTransformController>());

        Touch("Pause", "Flee");
        game.Until(() => newcomer.Step == "");
        Assert.False(PopupController.IsPopupOpen("MinimalDialog"));
        newcomer.PlayUntil(() => newcomer.Step == "FirstFight_8");
        game.AssertIsWell();

        void Touch(params string[] buttons)
        {
            foreach (var button in buttons)
            {
                game.Play(1);
                game.Touch(button);
            }
            game.Play(1);
        }
    }

    /// <summary>
    /// The mana is changed through the command pipeline, and the hud is then brought in line with
    /// the model. A negative amount takes mana away.
    /// </summary>
    void ChargePip(int mana)
    {
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => Pip.CharacterModel.AlterMana(mana, alteredByEffect: false)));
        Pip.SyncViewToModel();
    }

    /// <summary>
    /// Looked up at each use, so it belongs to the fight that is on now. Outside a fight there is
    /// no hud, and it throws.
    /// </summary>
    static CharacterHud Pip => World.Find<BattleTeamHud>()!.GetAllCharactersList().First(hud => hud.CharacterModel.Id == "Hero_PipMarrow");
}
