/*
 * Tests how TemporaryEffectController copes with effects that act on it from inside their own
 * callbacks. Candle is a scripted effect that counts down its turns and runs a given action when
 * it is added or removed. xUnit creates the class anew for each test, so no effects carry over in
 * the controller.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class TemporaryEffectControllerTests
{
    static readonly IAbilitySystemContext Context = Stub.Of<IAbilitySystemContext>();

    readonly TemporaryEffectController effects = new(Stub.Of<IBattleEntity>(("IsAlive", true)));

    /// <summary>Both run out in one pass, and the end of the first brings the second back.</summary>
    [Fact]
    public void AnEffectThatIsRenewedInItsLastPassStays()
    {
        // Weakness goes in first so that its end can renew Bravery within the same pass. Merging
        // into a Bravery already at 0 gives 0 + 3 = 3, and merging before its tick gives 1 + 3 - 1
        // = 3.
        effects.AddEffect(new Candle(TemporaryEffectId.Weakness, 1) { AtItsEnd = () => effects.AddEffect(new Candle(TemporaryEffectId.Bravery, 3), Context) }, Context);
        effects.AddEffect(new Candle(TemporaryEffectId.Bravery, 1), Context);

        effects.OnUpdate(Context, Stub.Of<IReactionSystem>(), TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase);

        var bravery = Assert.Single(effects.ActiveEffects);
        Assert.Equal((TemporaryEffectId.Bravery, 3), (bravery.Id, (int)bravery.DisplayValue));
    }

    [Fact]
    public void AnEffectThatCannotBeginLeavesNothingBehind()
    {
        var broken = new Candle(TemporaryEffectId.Poison, 2) { AtItsBeginning = () => throw new FormatException() };
        Assert.Throws<FormatException>(() => effects.AddEffect(broken, Context));
        Assert.False(effects.HasEffects);
    }

    /// <summary>
    /// The parameter turns is the candle's mutable state: OnUpdate lowers it and reports the end
    /// exactly when it reaches 0, and Merge adds the other effect's remaining turns.
    /// </summary>
    sealed class Candle(TemporaryEffectId id, int turns) : ITemporaryEffect
    {
        public Action? AtItsBeginning { get; init; }
        public Action? AtItsEnd { get; init; }
        public TemporaryEffectId Id => id;
        public bool IsActive => turns > 0;
        public FixedPoint DisplayValue => turns;
        public void OnAdded(IAbilitySystemContext abilitySystemContext) => AtItsBeginning?.Invoke();
        public bool OnUpdate(IAbilitySystemContext abilitySystemContext) => --turns == 0;
        public void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved) => AtItsEnd?.Invoke();
        public void Merge(ITemporaryEffect other, IAbilitySystemContext abilitySystemContext) => turns += (int)other.DisplayValue;
        public bool Alter(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext) => false;
    }
}
