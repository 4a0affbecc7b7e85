/*
 * Touches hero portraits, enemies and gems in a running battle and checks when a power is used,
 * waits for a target or is called off, and what tooltips and texts say. Tests usually fill a
 * hero's mana with Charge, tap, let a moment pass, and read two signs: IsDark, that a target is
 * being asked for, and IsSpent, that the mana is no longer full. The fingers act through Pointers
 * at the place where an object appears on the screen, and time passes only through the battle.
 */
namespace Corvel.Client.Tests.Battle;

using System.Numerics;

/// <summary>A finger on the portraits of a running battle. Nell needs no target, Pip picks a foe and Tam a gem.</summary>
public sealed class PowerTests : IDisposable
{
    readonly PlayedBattle battle = new PlayedBattle().Start();

    CharacterHud Nell => Find("Hero_NellThorne");
    CharacterHud Pip => Find("Hero_PipMarrow");
    CharacterHud Tam => Find("Hero_TamLowther");

    /// <summary>
    /// One enabled overlay is enough; the tests take it as the sign that a target is being chosen.
    /// </summary>
    bool IsDark => World.FindAll<BattleHighlightExclusionOverlay>().Any(overlay => overlay.OverlayEnabled);

    [Fact]
    public void ATapUsesAPowerOnlyWhenItIsCharged()
    {
        Tap(Nell.Owner);
        battle.Play(.1);
        // Without a charge the tap must start nothing, and a power at work would have locked the
        // input.
        Assert.False(battle.Scene.InputLocked);

        Charge(Nell);
        Tap(Nell.Owner);
        battle.UntilPlayersTurn();
        Assert.True(IsSpent(Nell));
        Assert.Empty(battle.Log.Errors);
    }

    [Theory]
    [InlineData("Hero_PipMarrow")]
    [InlineData("Hero_TamLowther")]
    public void APowerWaitsForTheTargetThatIsPicked(string id)
    {
        var hero = Find(id);
        Charge(hero);
        Tap(hero.Owner);
        battle.Play(.2);
        Assert.True(IsDark);
        Assert.False(IsSpent(hero));
        Assert.Equal(id == "Hero_TamLowther", World.FindObject("Explanation")!.Get<Text>()!.Value.Contains("Choose a gem", StringComparison.Ordinal));

        if (id == "Hero_PipMarrow") Tap(((EnemyHud)battle.Foes.GetAllEnemies().Last().Hud).Owner);
        else Tap(battle.Board.GemControllers.GetTileAt(new GridIndex(2, 3))!.Owner);
        // UntilPlayersTurn returns at once while the input is unlocked, so the power first gets a
        // moment to begin.
        battle.Play(.1);
        battle.UntilPlayersTurn();
        Assert.True(IsSpent(hero));
        Assert.False(IsDark);
        Assert.Empty(battle.Log.Errors);
    }

    [Fact]
    public void ADoubleClickOnAPortraitAsksForATargetLikeAClick()
    {
        Charge(Pip);
        // The two taps follow each other within a few frames; the second must not call off the
        // choice that the first began.
        Tap(Pip.Owner);
        Tap(Pip.Owner);
        battle.Play(.5);
        Assert.True(IsDark);
    }

    [Theory]
    [InlineData("Hero_PipMarrow")]
    [InlineData("Hero_NellThorne")]
    public void ADoubleClickOnAPortraitCallsTheChoiceOffLikeAClick(string touched)
    {
        Charge(Pip);
        Charge(Nell);
        Tap(Pip.Owner);
        // A full second separates the tap that opens the choice from the double click that is to
        // end it.
        battle.Play(1);
        Tap(Find(touched).Owner);
        Tap(Find(touched).Owner);
        battle.Play(.5);
        // Nell is charged as well, so this also shows that touching her ends Pip's choice without
        // using her own power.
        Assert.Equal((false, false, false), (IsDark, IsSpent(Pip), IsSpent(Nell)));
    }

    [Fact]
    public void AQuickTouchOfTheNextHeroCounts()
    {
        Charge(Nell);
        Charge(Pip);
        Tap(Nell.Owner);
        // Comes while Nell's power may still be playing, so it has to be remembered until Pip can
        // ask for a target.
        Tap(Pip.Owner);
        battle.Until(() => IsDark);
        Assert.Equal((true, false), (IsSpent(Nell), IsSpent(Pip)));
    }

    /// <summary>A finger was faster than the tester, in the same frame.</summary>
    [Theory]
    [InlineData("Hero_PipMarrow")]
    [InlineData("Hero_TamLowther")]
    public void TheTesterChoosesNoTargetWhereOneIsChosenAlready(string id)
    {
        var targets = World.Find<BattleMonkeyManualTargetingCommandsContext>()!;
        Charge(Find(id));
        Tap(Find(id).Owner);
        battle.Play(.2);
        var choices = targets.GetAvailableCommandVariations().ToList();
        // With several choices on offer here, the empty list at the end can only come from the
        // choice that was made.
        Assert.True(choices.Count > 1);

        targets.SendCommand(choices[^1]!);
        // No frame has passed since the command, so targeting is still on; that alone must not
        // offer the targets a second time.
        Assert.True(targets.ManualTargetingEnabled);
        Assert.Empty(targets.GetAvailableCommandVariations());
    }

    [Fact]
    public void AChoiceWithSomebodyInTheWaySaysWhyTheOthersAreDark()
    {
        new FakeAbilitySystem(SlotId.Activated).Add(TemporaryEffectId.Distract, battle.Foes.GetAllEnemies().First().EnemyModel, "2");
        Charge(Pip);
        Tap(Pip.Owner);
        battle.Play(.2);
        Assert.Equal("Those who can choose a target choose this one first.", World.FindObject("SelectTarget")!.Get<Text>()!.Value);
    }

    /// <summary>
    /// Looks up the effect by the hero's art id without loading it; the hero's id is the message
    /// when it is missing.
    /// </summary>
    [Fact]
    public void EveryHeroStrikesInAWayOfTheirOwn() => Assert.All(
        battle.Services.GetSingleton<ICharacterProvider>()!.Definitions,
        hero => Assert.True(Engine.Assets.Locate($"Battle/AbilityEffects/Enemy/VFX_Impact_{hero.ArtAssetId}", typeof(SceneObject), out _), hero.Id));

    [Fact]
    public void ABlowThatIsKeptOffSaysByWhatInsteadOfANumber()
    {
        var foe = battle.Foes.GetAllEnemies().First();
        foe.ReceiveGemCollision(new(KeptOff(foe.EnemyModel.LocalId, TemporaryEffectId.Dodge), default, default));
        // The task is left to itself, because the texts have to be there at once, before any frame
        // is played.
        _ = Nell.ReceiveAttackAsync(new(foe.EnemyModel.LocalId, KeptOff(Nell.CharacterModel.LocalId, TemporaryEffectId.Shield)));
        // Sorted, so it does not matter which text appeared first.
        Assert.Equal(["Dodge!", "Shield!"], World.FindAll<TemporaryEffectTextController>().Select(text => text.Owner.InChildren<Text>()!.Value).Order());
        Assert.Empty(World.FindAll<DamageTextController>());
        Assert.Empty(World.FindAll<DamageTypeTextEffectController>());

        static AttackHistory KeptOff(string id, TemporaryEffectId protection) =>
            new(id, new(FactionColor.R, 0, isCritical: false, [new(protection, 1, 1)]), 400, 400, 400, FactionColor.G, default);
    }

    [Fact]
    public void ATapOnTheDarkKeepsThePowerForLater()
    {
        Charge(Tam);
        Tap(Tam.Owner);
        battle.Play(.2);
        Tap(new Vector2(540, Screen.Height - 30));
        battle.Play(.2);
        Assert.False(IsDark);
        Assert.False(IsSpent(Tam));

        // A swap that locks the input proves that the board takes moves again after the choice was
        // called off.
        var swap = battle.AllowedSwaps[0];
        battle.Swipe(swap.Tile, swap.Pair);
        Assert.True(battle.Scene.InputLocked);
    }

    /// <summary>The tap comes while gems still fly, and is kept for later; then the player lets the game play.</summary>
    [Fact]
    public void NobodyAsksForATargetOnceTheGamePlays()
    {
        battle.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 3;
        Charge(Tam);
        var swap = battle.AllowedSwaps[0];
        battle.Swipe(swap.Tile, swap.Pair);
        Tap(Tam.Owner);
        battle.Scene.TryStartAutoBattle();
        var turns = battle.Model.TurnOperationOrder;
        // Waits for something that must not happen, so it also stops after the third turn or at
        // the end of the battle instead of running into the time limit.
        battle.Until(() => IsDark || turns.TurnCount > 3 || battle.Model.HasBattleEnded);
        Assert.False(IsDark);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChoiceEndsWithTheBattleOrWhenThePowerIsGone(bool battleEnds)
    {
        Charge(Tam);
        Tap(Tam.Owner);
        battle.Play(.2);
        Assert.True(IsDark);
        // Either the battle ends with the mana untouched, or the mana is taken away while the
        // battle goes on. The last line tells the two apart: only the second leaves Tam spent.
        if (battleEnds) battle.Model.TurnOperationOrder.End(EndCondition.Timeout);
        else Tam.CharacterModel.AlterMana(-Tam.CharacterModel.MaxMana, alteredByEffect: false);
        battle.Play(.1);
        Assert.False(IsDark);
        Assert.Equal(!battleEnds, IsSpent(Tam));
    }

    [Fact]
    public void AHeldFingerExplainsAHeroAndATapMovesOnWithoutUsingThePower()
    {
        Charge(Nell);
        Press(Pip.Owner);
        // Long enough for a held finger to open the tooltip, unlike a tap, which holds for two
        // frames.
        battle.Play(.35);
        Release(Pip.Owner);
        Assert.Equal("Pip Marrow", NameInTooltip);

        // Nell is charged, yet while a tooltip is open the tap only moves it on to her.
        Tap(Nell.Owner);
        battle.Play(.1);
        Assert.Equal("Nell Thorne", NameInTooltip);
        Assert.False(IsSpent(Nell));

        Tap(World.FindAll<AbilityTooltip>().Single(tooltip => tooltip.IsShown).Owner.Find("Paper/Abilities")!);
        battle.Play(.1);
        Assert.Null(NameInTooltip);
        Assert.False(IsDark);
    }

    [Fact]
    public void AFingerThatRestsOnAFoeExplainsNothingWhileATurnPlays()
    {
        Press(((EnemyHud)battle.Foes.GetAllEnemies().Last().Hud).Owner);
        battle.Play(.1);
        var swap = battle.AllowedSwaps[0];
        // The swap is sent as a command because the finger is already resting on the foe. It then
        // rests for .6 seconds in all, longer than the .35 that explain a hero in the test above.
        battle.Board.IssueGemSwapCommand(swap.Tile, swap.Pair);
        battle.Play(.5);
        Assert.Null(NameInTooltip);
    }

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// Null when no tooltip is shown; two at once make SingleOrDefault throw.
    /// </summary>
    static string? NameInTooltip => World.FindAll<AbilityTooltip>().SingleOrDefault(tooltip => tooltip.IsShown)?.Owner.Find("Paper/Head/Name")!.Get<Text>()!.Value;

    /// <summary>
    /// Also true of a hero who was never charged, so it says something only after Charge.
    /// </summary>
    static bool IsSpent(CharacterHud hero) => !hero.CharacterModel.IsFullMana;

    static CharacterHud Find(string id) => World.FindAll<BattleTeamHud>().Single().GetAllCharacters().Single(hero => hero.CharacterModel.Id == id);

    static void Charge(CharacterHud hero)
    {
        var model = hero.CharacterModel;
        // The inner call changes the model and the outer one passes its result to the portrait, so
        // both show the same mana.
        hero.AlterMana(model.AlterMana(model.MaxMana, alteredByEffect: false));
    }

    void Tap(SceneObject target) => Tap(PlaceOf(target));

    /// <summary>
    /// At 1/60 a frame, .02 seconds are two frames, so a tap takes four: two with the finger down
    /// and two after it is lifted.
    /// </summary>
    void Tap(Vector2 place)
    {
        Pointers.Current.Press(place);
        battle.Play(.02);
        Pointers.Current.Release(place);
        battle.Play(.02);
    }

    static void Press(SceneObject target) => Pointers.Current.Press(PlaceOf(target));

    static void Release(SceneObject target) => Pointers.Current.Release(PlaceOf(target));

    /// <summary>
    /// The pattern matches any value and only gives the point a name, so that its depth can be
    /// dropped within one expression.
    /// </summary>
    static Vector2 PlaceOf(SceneObject target) => Camera.Main!.WorldToScreen(target.WorldPosition) is var place ? new(place.X, place.Y) : default;
}
