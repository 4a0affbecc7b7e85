/*
 * Puts a copy of the hero's full-body prefab on the stage, lets it strike, then shakes the board's
 * bounds and plays the full-screen damage effect. AnimateAsync awaits the entrance and the strike,
 * but not the two clean-up tasks it starts: one destroys the hero after a delay, the other ends
 * the performance. Each run holds its own token in _performances, so AnimationPlaying stays true
 * for a while after AnimateAsync has returned, and overlapping runs count separately.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Brings a hero onto the stage for his ability. At the moment when he strikes the screen shakes and the effects follow.</summary>
public sealed class CharacterAbilityStartAnimator : EffectAnimator<CharacterBattleModel>
{
    /// <summary>
    /// Upper limit handed to the wait for the strike, so that a strike which doesn't complete can't
    /// hold up the turn.
    /// </summary>
    const float StrikeTimeoutSec = 4;

    [Inject] readonly IocContainer _iocContainer = null!;
    [Inject] readonly IReadOnlyBattleModel _battleModel = null!;
    [Inject] readonly BattleVfxManager _battleVFXManager = null!;
    [Inject] readonly IAddressableResourceService _addressableResourceService = null!;
    [Inject] readonly OrthoCameraScaler _orthoCameraScaler = null!;
    [Inject] readonly ICharacterProvider _characterProvider = null!;

    /// <summary>Where heroes enter: over the gems, so that everyone sees whom they strike.</summary>
    [Setting] SceneObject _place = null!;
    [Setting] float _shakeDuration = 0.2f;
    [Setting] float _shakeMagnitude = 0.1f;
    [Setting] float _destroyDelay = 2;
    [Setting] float _animationEndDelay = 1;
    readonly HashSet<object> _performances = [];

    /// <summary>A hero is still to be seen well enough that the next phase of the turn should wait.</summary>
    public bool AnimationPlaying => _performances.Count > 0;

    /// <summary>
    /// Tokens whose delay is still running may be gone by the time it ends; removing a missing one
    /// from the set does nothing.
    /// </summary>
    public override void Drop() => _performances.Clear();

    protected override async Task AnimateAsync(CharacterBattleModel model, float delayMultiplier, CancellationToken cancelToken)
    {
        if (!_battleModel.BattleTeam.Models.Contains(model))
            throw new InvalidOperationException($"Battle team doesn't have a character with id {model.Id}");
        // A plain object is equal only to itself, so the same hero striking twice gives two
        // entries.
        var performance = new object();
        _performances.Add(performance);
        try
        {
            // Without a loaded prefab there is neither sound nor shake, yet the outer finally
            // still releases the token after its delay.
            if (await EnterAsync(model, cancelToken) is not { } visuals) return;
            AudioComponentBase.PlaySound(CraftSounds.Of("SFX_HeroAbility", model.Faction));
            try
            {
                var strike = visuals.TriggerAbilityAsync();
                await AsyncUtilities.TryWaitForConditionAsync(() => strike.IsCompleted, cancelToken, StrikeTimeoutSec);
            }
            finally
            {
                // In a finally, so that the hero also leaves the stage when the wait for the
                // strike throws.
                LeaveAsync(visuals.Owner).Forget();
            }
        }
        finally
        {
            NotifyAnimationEndAfterDelayAsync(performance, cancelToken).Forget();
        }
        _orthoCameraScaler.WorldBounds?.ShakeBounds(_shakeDuration, _shakeMagnitude);
        _battleVFXManager.AnimateFullScreenDamageVfx();
    }

    protected override string ToString(CharacterBattleModel model) =>
        $"{nameof(CharacterAbilityStartAnimator)}, Character LocalId {model.LocalId}";

    async Task<CharacterVisuals?> EnterAsync(CharacterBattleModel model, CancellationToken cancelToken)
    {
        var path = _characterProvider.Definitions.First(definition => definition.Id == model.Id).FullBodyPrefabPath;
        var loaded = await _addressableResourceService.LoadResource<SceneObject>(path, this, cancelToken);
        if (loaded.Asset is not { } template) return null;
        // The copy stays inactive until its visuals have been injected and WhenPaintedAsync has
        // ended; activated earlier, it could run without its dependencies.
        var character = template.CopyInactive(_place);
        var visuals = character.Get<CharacterVisuals>() ?? throw new InvalidOperationException($"\"{path}\" has no {nameof(CharacterVisuals)}.");
        _iocContainer.Inject(visuals);
        await Engine.Stage.Current.WhenPaintedAsync(character);
        character.SetActive(true);
        return visuals;
    }

    async Task LeaveAsync(SceneObject character)
    {
        await Loop.Seconds(_destroyDelay);
        character.Destroy();
    }

    async Task NotifyAnimationEndAfterDelayAsync(object performance, CancellationToken cancelToken)
    {
        await AsyncUtilities.WaitForSecondsAsync(_animationEndDelay, cancelToken);
        _performances.Remove(performance);
    }
}
