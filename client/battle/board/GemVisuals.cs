/*
 * Keeps six sprite renderers and an animator in step with the state of one gem. Init and
 * UpdateState load the sprites, switch off the looks that the gem has lost and store it in _gem.
 * The status animations, some after a projectile has landed, trigger a clip; the clip calls back
 * into the Spawn methods for effects and into the Enable methods, which read _gem, switch
 * renderers on and set _statusAnimationCompleted to end the wait in AnimateStatusAsync.
 * UpdateState must therefore bring in the new state before its animation starts, or the callbacks
 * find nothing to show.
 */
namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>
/// Draws one gem. The sprites always follow its state; what a gem gains in battle (an ability, power, cracks) becomes
/// visible only when its animation says so, or when <see cref="EnablePassiveVisualsIfNecessary"/> is called.
/// </summary>
public sealed class GemVisuals : Component
{
    const string FlashColor = "_FlashColor";

    /// <summary>Effects that outlive their gem end by themselves where nobody sees them.</summary>
    static readonly Vector3 OutOfSightVfxPosition = new(10000, 10000, 0);

    [Inject] BattleAssetManager _assetManager = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] IGemAbilityOwnerProvider _gemAbilityOwnerProvider = null!;

    [Setting] SpriteRenderer _baseGemRenderer = null!;
    [Setting] SpriteRenderer _baseGemEmpoweredRenderer = null!;
    [Setting] SpriteRenderer _abilityGemRenderer = null!;
    [Setting] SpriteRenderer _abilityGemEmpoweredRenderer = null!;
    [Setting] SpriteRenderer _abilityGemIconRenderer = null!;
    [Setting] SpriteRenderer _gemCrackedRenderer = null!;
    [Setting] Animator _animator = null!;
    [Setting] Color _activatedColor = Color.White;
    [Setting] float _preReactionDelaySec = 0.1f;
    [Setting] float _postReactionDelaySec = 0.1f;
    /// <summary>
    /// Longest wait, in seconds, for a clip to report its new look; AnimateStatusAsync then goes on
    /// without it.
    /// </summary>
    [Setting] float _statusAnimationTimeout = 3;
    [Setting] float _transparentAnimationDuration = 0.5f;
    [Setting] float _transparentAlpha = 0.5f;
    [Setting] VfxColoringOption _empoweredSpiralColor;
    [Setting] VfxColoringOption _empoweredProjectileColor;
    [Setting] VfxColoringOption _crackedSpiralColor;
    [Setting] VfxColoringOption _crackedProjectileColor;
    [Setting] List<FactionColorToPosition> _iconPositionOverrides = [];

    Dictionary<FactionColor, Vector3> _iconPositionOverrideDictionary = [];
    /// <summary>
    /// Made at the first activation and reused afterwards; the base and the ability renderer share
    /// it, so one SetColor tints both.
    /// </summary>
    Material? _activatedMaterial;
    GemActivationEffectController? _gemActivatedVfx;
    FactionColorVfxController? _abilityGemCreationVfx;
    FactionColorVfxController? _abilityGemMatchReactionVfx;
    FactionColorVfxController? _empoweringVfx;
    FactionColorVfxController? _crackingVfx;
    /// <summary>
    /// Set by the Enable methods once they have shown a look, and cleared by AnimateStatusAsync
    /// before it waits.
    /// </summary>
    bool _statusAnimationCompleted;
    /// <summary>
    /// The gem as of the last UpdateState. Clip callbacks take no gem of their own and read this
    /// one, so a late clip shows only what the gem still has.
    /// </summary>
    Gem _gem;
    /// <summary>
    /// Remembered from the latest status animation, because the clips call the Spawn methods
    /// without arguments.
    /// </summary>
    FactionColor _sourceEntityColor;

    /// <summary>
    /// SetTransparent fades exactly these, so a renderer that is added to the gem must be listed
    /// here too.
    /// </summary>
    SpriteRenderer[] Renderers =>
        [_baseGemRenderer, _baseGemEmpoweredRenderer, _abilityGemRenderer, _abilityGemEmpoweredRenderer, _abilityGemIconRenderer, _gemCrackedRenderer];

    // --- The lasting look ---

    public void Init(Gem gem, Vector3 gemSize)
    {
        // Depth is dropped, and the icon renderer is left out: it keeps its own size.
        var size = new Vector2(gemSize.X, gemSize.Y);
        _baseGemRenderer.Size = _baseGemEmpoweredRenderer.Size = size;
        _abilityGemRenderer.Size = _abilityGemEmpoweredRenderer.Size = size;
        _gemCrackedRenderer.Size = size;
        UpdateState(gem);
    }

    /// <summary>Takes away every look that the gem has no more; new ones wait for their animation.</summary>
    public void UpdateState(Gem gem)
    {
        UpdateGemRenderers(gem);
        DisableObsoleteVisuals(gem);
        // Stored last, because DisableObsoleteVisuals compares the new LocalId with the old one.
        // Stored earlier, the two would be equal and effects of the former gem would stay on the
        // new one.
        _gem = gem;
    }

    /// <summary>
    /// Loads the sprites of all looks, shown or not, so that the Enable methods only have to switch
    /// renderers on.
    /// </summary>
    public void UpdateGemRenderers(Gem gem)
    {
        var color = gem.Faction;
        _baseGemRenderer.Sprite = _assetManager.GetGemSprite(color);
        _baseGemEmpoweredRenderer.Sprite = _assetManager.GetGemEmpoweredSprite(color);
        _abilityGemRenderer.Sprite = _assetManager.GetGemAbilityOwnerSprite(color);
        _abilityGemEmpoweredRenderer.Sprite = _assetManager.GetGemAbilityOwnerEmpoweredSprite(color);
        _gemCrackedRenderer.Sprite = _assetManager.GetGemCrackedSprite(color);
        // Cleared first, so that a gem without an ability does not inherit the icon of the gem
        // drawn before it.
        _abilityGemIconRenderer.Sprite = null;
        if (gem.GemAbilityOwner is { } owner)
            ShowIcon(_gemAbilityOwnerProvider.GemAbilityOwnerDefinitionById(owner.Id));
        // A colour without an override gets the default vector, which puts the icon at the local
        // origin.
        _abilityGemIconRenderer.Owner.LocalPosition = _iconPositionOverrideDictionary.GetValueOrDefault(color);
    }

    /// <summary>
    /// Only takes looks away, with the plain base gem as the one exception. An empowered ability
    /// gem that loses its power keeps its ability sprite and icon and loses just the empowered
    /// layer.
    /// </summary>
    public void DisableObsoleteVisuals(Gem gem)
    {
        if (!gem.IsActivated) DisableActivatedVisuals();
        if (!gem.IsAbilityOwner)
        {
            _abilityGemRenderer.Enabled = _abilityGemIconRenderer.Enabled = _abilityGemEmpoweredRenderer.Enabled = false;
            // EnableAbilityOwnerVisualsIfNecessary had switched the base sprite off; without this
            // line the gem would have no body once its ability is gone.
            _baseGemRenderer.Enabled = true;
        }
        if (!gem.IsEmpowered) _baseGemEmpoweredRenderer.Enabled = _abilityGemEmpoweredRenderer.Enabled = false;
        if (!gem.IsCracked) _gemCrackedRenderer.Enabled = false;
        // The same LocalId means the same gem in a new state, whose running effects may finish in
        // place.
        if (gem.LocalId != _gem.LocalId) HideRemainingTemporaryVfx();
    }

    /// <summary>
    /// Moves the effects away without ending them. The fields stay set until each effect's own
    /// callback clears them, and null entries are skipped.
    /// </summary>
    public void HideRemainingTemporaryVfx()
    {
        foreach (var effect in (ReadOnlySpan<FactionColorVfxController?>)[_abilityGemCreationVfx, _abilityGemMatchReactionVfx, _empoweringVfx, _crackingVfx])
            effect?.Owner.WorldPosition = OutOfSightVfxPosition;
    }

    /// <summary>
    /// Shows the whole current state at once, without clips. It also sets the completion flag if
    /// the gem has any of these looks, which ends a status wait in progress.
    /// </summary>
    public void EnablePassiveVisualsIfNecessary()
    {
        EnableAbilityOwnerVisualsIfNecessary();
        EnableEmpoweredVisualsIfNecessary();
        EnableCrackedVisualsIfNecessary();
    }

    /// <summary>Called by the clip of a new ability, at the moment when the gem should change.</summary>
    public void EnableAbilityOwnerVisualsIfNecessary()
    {
        if (!_gem.IsAbilityOwner) return;
        _abilityGemRenderer.Enabled = _abilityGemIconRenderer.Enabled = true;
        _baseGemRenderer.Enabled = _baseGemEmpoweredRenderer.Enabled = false;
        // A gem that was empowered before it got its ability swaps the base version of the
        // empowered layer for the ability version here.
        _abilityGemEmpoweredRenderer.Enabled = _gem.IsEmpowered;
        _statusAnimationCompleted = true;
    }

    /// <summary>Called by the clip of an empowered gem, at the moment when it should change.</summary>
    public void EnableEmpoweredVisualsIfNecessary()
    {
        // Returns without setting the flag, so a clip played for a gem that is not empowered
        // leaves the wait to its timeout.
        if (!_gem.IsEmpowered) return;
        (_gem.IsAbilityOwner ? _abilityGemEmpoweredRenderer : _baseGemEmpoweredRenderer).Enabled = true;
        _statusAnimationCompleted = true;
    }

    /// <summary>Called by the clip of a cracking gem, at the moment when it should change.</summary>
    public void EnableCrackedVisualsIfNecessary()
    {
        if (!_gem.IsCracked) return;
        _gemCrackedRenderer.Enabled = true;
        _statusAnimationCompleted = true;
    }

    /// <param name="effectPath">The art id of the hero who activates the gem, or none.</param>
    public void EnableActivatedVisuals(string? effectPath)
    {
        _battleVfxManager.TrySpawnCharacterSpecificGemActivationEffect(effectPath, Owner);
        // Repeated activation keeps the one running effect, while the hero's own effect above is
        // requested at each call.
        if (_gemActivatedVfx is null)
        {
            _gemActivatedVfx = _battleVfxManager.SpawnGemActivationEffect(_gem.Faction, Owner);
            _gemActivatedVfx.Init(FactionVisualColors.GetVisualColor(_gem.Faction), Vector3.Zero);
        }
        // Works on a copy, so that the flash colour is not written into the material the renderer
        // started with.
        _activatedMaterial ??= _baseGemRenderer.Material?.Copy() ?? new("Light");
        _baseGemRenderer.Material = _abilityGemRenderer.Material = _activatedMaterial;
        _activatedMaterial.SetColor(FlashColor, _activatedColor);
    }

    /// <summary>
    /// Fades disabled renderers as well, so a look that is switched on later matches the rest. With
    /// the default settings alpha goes to 0.5, or back to 1, within half a second.
    /// </summary>
    public void SetTransparent(bool transparent)
    {
        foreach (var renderer in Renderers) renderer.DoAlpha(transparent ? _transparentAlpha : 1, _transparentAnimationDuration);
    }

    // --- Changes that are played ---

    /// <param name="effectPath">The art id of the hero who changes the gem, or none.</param>
    public void AnimateColorChange(string? effectPath) => _battleVfxManager.SpawnGemColorChangeVfx(effectPath, _gem.Faction, Owner);

    public void AnimateActivation(string? effectPath) => EnableActivatedVisuals(effectPath);

    public async Task AnimateAbilityOwnerCreationAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken)
    {
        await _battleVfxManager.SpawnAbilityGemCreationProjectileVfx(sourceEntityColor, sourceEntityPosition, Owner.WorldPosition);
        // The gem can change while the projectile flies, so _gem is read again after the wait; the
        // clip is left out if the ability is gone.
        if (_gem.IsAbilityOwner) await AnimateAbilityOwnerCreationAsync(sourceEntityColor, cancelToken);
    }

    public Task AnimateAbilityOwnerCreationAsync(FactionColor sourceEntityColor, CancellationToken cancelToken) =>
        AnimateStatusAsync("CreateAbilityOwner", sourceEntityColor, cancelToken);

    public async Task AnimateEmpoweringAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken)
    {
        // The projectile and the spiral that the clip spawns later have separate colour options,
        // so they can differ.
        var color = ChooseColor(_empoweredProjectileColor, FactionColor.L, sourceEntityColor);
        await _battleVfxManager.SpawnEmpoweredGemCreationProjectileVfx(color, sourceEntityPosition, Owner.WorldPosition);
        await AnimateEmpoweringAsync(sourceEntityColor, cancelToken);
    }

    public Task AnimateEmpoweringAsync(FactionColor sourceEntityColor, CancellationToken cancelToken) =>
        AnimateStatusAsync("Empower", sourceEntityColor, cancelToken);

    public async Task AnimateCrackingAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken)
    {
        var color = ChooseColor(_crackedProjectileColor, FactionColor.D, sourceEntityColor);
        await _battleVfxManager.SpawnCrackedGemCreationProjectileVfx(color, sourceEntityPosition, Owner.WorldPosition);
        await AnimateCrackingAsync(sourceEntityColor, cancelToken);
    }

    public Task AnimateCrackingAsync(FactionColor sourceEntityColor, CancellationToken cancelToken) =>
        AnimateStatusAsync("Crack", sourceEntityColor, cancelToken);

    /// <summary>
    /// Waits for fixed delays and not for the clip: with the defaults the task ends about 0.2
    /// seconds after the call, 0.1 on each side of the trigger.
    /// </summary>
    public async Task AnimateAbilityOwnerMatchReactionAsync(CancellationToken cancelToken)
    {
        await AsyncUtilities.WaitForSecondsAsync(_preReactionDelaySec, cancelToken);
        _animator.SetTrigger("ReactToMatch");
        await AsyncUtilities.WaitForSecondsAsync(_postReactionDelaySec, cancelToken);
    }

    // --- Called by the clips, when their effect should begin ---

    public void SpawnAbilityOwnerCreationVfx() => _abilityGemCreationVfx =
        _battleVfxManager.SpawnSpecialGemCreationVfx(_gem.Faction, _sourceEntityColor, Owner, () => _abilityGemCreationVfx = null);

    /// <summary>
    /// The callback clears the field when the effect is over, so HideRemainingTemporaryVfx no
    /// longer touches it.
    /// </summary>
    public void SpawnAbilityOwnerMatchReactionVfx() => _abilityGemMatchReactionVfx =
        _battleVfxManager.SpawnSpecialGemMatchReactionVfx(_gem.Faction, Owner, () => _abilityGemMatchReactionVfx = null);

    public void SpawnEmpoweredVfx() => _empoweringVfx = _battleVfxManager.SpawnEmpoweredGemCreationVfx(
        ChooseColor(_empoweredSpiralColor, FactionColor.L, _sourceEntityColor), Owner, () => _empoweringVfx = null);

    public void SpawnCrackedVfx() => _crackingVfx = _battleVfxManager.SpawnCrackedGemCreationVfx(
        ChooseColor(_crackedSpiralColor, FactionColor.D, _sourceEntityColor), Owner, () => _crackingVfx = null);

    /// <summary>
    /// Each colour may appear once in the list; a duplicate makes ToDictionary throw.
    /// </summary>
    protected override void OnWake() => _iconPositionOverrideDictionary = _iconPositionOverrides.ToDictionary(place => place.Color, place => place.Position);

    /// <summary>Plays a clip until it has shown the new look; one that never does costs some seconds and nothing else.</summary>
    async Task AnimateStatusAsync(string trigger, FactionColor sourceEntityColor, CancellationToken cancelToken)
    {
        _sourceEntityColor = sourceEntityColor;
        _animator.SetTrigger(trigger);
        // Cleared before the wait, so that the completion of an earlier clip does not count for
        // this one.
        _statusAnimationCompleted = false;
        await AsyncUtilities.TryWaitForConditionAsync(() => _statusAnimationCompleted, cancelToken, _statusAnimationTimeout);
    }

    /// <summary>
    /// An option left at its default of 0 gives ownColor: L for empowering, D for cracking. With
    /// FollowSourceEntityColor, a source of colour R turns both to R. A value outside the enum also
    /// falls back to R.
    /// </summary>
    FactionColor ChooseColor(VfxColoringOption option, FactionColor ownColor, FactionColor sourceEntityColor) => option switch
    {
        VfxColoringOption.DontChangeColor => ownColor,
        VfxColoringOption.FollowGemColor => _gem.Faction,
        VfxColoringOption.FollowSourceEntityColor => sourceEntityColor,
        _ => FactionColor.R,
    };

    void ShowIcon(GemAbilityOwnerDefinition definition)
    {
        _abilityGemIconRenderer.Sprite = _assetManager.GetGemAbilityOwnerAbilityIcon(definition.IconAsset!);
        var color = definition.IsBuff ? FactionVisualColors.PositiveBuff : FactionVisualColors.NegativeBuff;
        // Only the tint changes; the alpha is carried over, so a faded icon stays faded.
        _abilityGemIconRenderer.Color = color.WithAlpha(_abilityGemIconRenderer.Color.A);
    }

    /// <summary>
    /// Runs at each update of a gem that is not activated, so it must cope with nothing to undo.
    /// The material stays on the renderers with a black flash colour, ready for the next
    /// activation.
    /// </summary>
    void DisableActivatedVisuals()
    {
        if (_gemActivatedVfx is not null) _battleVfxManager.RecycleGemActivationVfx(_gemActivatedVfx);
        _gemActivatedVfx = null;
        _activatedMaterial?.SetColor(FlashColor, Color.Black);
    }
}
