namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>
/// A hero of the team: the portrait with its bars. Everything that the player sees happen to the hero is asked for here; what
/// ends in Async tells when it is over.
/// </summary>
public sealed class CharacterHud : CommandContext, INotifyInjection, IEntityStructure, ICharacterHud
{
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] PlayerModel _playerModel = null!;

    [Setting] Animator _animator = null!;

    /// <summary>Every effect and text of this hero hangs here.</summary>
    [Setting] SceneObject _root = null!;
    [Setting] CharacterHudInput _characterHudInput = null!;
    [Setting] CharacterHudPortrait _characterHudPortrait = null!;
    [Setting] CharacterHudText _characterHudText = null!;
    [Setting] EntitySliderController _sliderController = null!;
    [Setting] TemporaryEffectsPanel _tmpEffectPanel = null!;
    [Setting] TextColumn _texts = null!;
    [Setting] SceneObject _fullManaText = null!;
    [Setting] float _fullManaTextHeight = 39;
    [Setting] string _vfxSortingLayer = "UI";
    [Setting] float _postGemReactionImpactDelaySec = 1;
    [Setting] float _onDeathGraphicColorMultiplier = 0.5f;

    readonly List<(Graphic Graphic, Color Color)> _darkened = [];
    Rectangle? _fullManaPassiveEffect;

    /// <summary>What the last blow has left, while the bar still waits for the end of its flash.</summary>
    FixedPoint? _leftByBlow;
    Rectangle? _rect;
    TemporaryEffectsVisuals _tmpEffVisuals = null!;
    Canvas[] _cachedCanvases = [];

    public CharacterBattleModel CharacterModel { get; private set; } = null!;

    public ITemporaryEffectsPanel TemporaryEffectsPanel => _tmpEffectPanel;

    public Rectangle Rect => _rect ??= Owner.GetOrAdd<Rectangle>();

    public Canvas[] Canvases => [.. _cachedCanvases, .. _tmpEffectPanel.Canvases];

    /// <summary>How often the bars were read from the model: what was reported before the last time is known by then.</summary>
    public int Readings { get; private set; }

    public bool IsFullManaShown => CharacterModel.IsFullMana && Math.Abs(_sliderController.ManaSliderValue - CharacterModel.CurrentMana) < 0.1f;

    /// <summary>The ability is charged, and the player has not been told yet.</summary>
    public bool IsAbilityReadyNotAnimatedYet => _fullManaPassiveEffect is null && CharacterModel is { IsFullMana: true, IsAlive: true };

    public float EntityWidth => Rect.Width;

    public float EntityHeight => Rect.Height;

    public string EntitySortingLayer => _vfxSortingLayer;

    HudVfxManager HudVfx => _battleVfxManager.HudVfxManager;

    EntityVfxManager CharacterVfx => _battleVfxManager.CharacterVfxManager;

    public SceneObject GetAnchorById(EntityAnchorId anchorId) => _root;

    public void OnDependencyInjectionCompleted()
    {
        IocContainer!.Inject(_characterHudPortrait);
        IocContainer.Inject(_characterHudText);
        IocContainer.Inject(_tmpEffectPanel);
    }

    public void Init(CharacterBattleModel charBattleModel)
    {
        CharacterModel = charBattleModel;
        Owner.Name = charBattleModel.LocalId;
        _characterHudPortrait.Init(charBattleModel);
        IocContainer!.Inject(_sliderController);
        _sliderController.Init(charBattleModel, charBattleModel.CurrentHealth, charBattleModel.CurrentMana);
        _tmpEffVisuals = new(CharacterVfx, this, Owner);
        UpdateHealth(charBattleModel.CurrentHealth);
        _tmpEffectPanel.OnEffectUpdated += _tmpEffVisuals.EffectUpdated;
        _cachedCanvases = [.. Owner.AllInChildren<Canvas>(includeInactive: true)];
        _characterHudInput.Init(
            () => SendCommand(new BattleCharacterClickedClientCommand(CharacterModel.LocalId)),
            () => SendCommand(new BattleCharacterHeldClientCommand(CharacterModel.LocalId)),
            holdReleased: null);
    }

    public void UpdateHealth(FixedPoint currentHealth)
    {
        _sliderController.SetCurrentHealth((float)currentHealth);
        if (currentHealth <= 0) EnableDeadVisuals();
        else DisableDeadVisuals();
    }

    public void SyncViewToModel()
    {
        Readings++;
        _leftByBlow = null;
        UpdateHealth(CharacterModel.CurrentHealth);
        _sliderController.SetCurrentMana(CharacterModel.CurrentMana);
        if (!CharacterModel.IsFullMana || !CharacterModel.IsAlive) ToggleAbilityReady(false);
        _tmpEffectPanel.SyncViewToModel(CharacterModel.TemporaryEffectController.ActiveEffects);
    }

    /// <summary>Darkens the card once, until the hero stands up again.</summary>
    public void EnableDeadVisuals()
    {
        if (_darkened.Count > 0) return;
        // Calls and numbers go back to pools, from where they would come dark the next time.
        foreach (var graphic in Owner.AllInChildren<Graphic>().Except(_root.AllInChildren<Graphic>()))
        {
            var color = graphic.Color;
            _darkened.Add((graphic, color));
            var part = _onDeathGraphicColorMultiplier;
            graphic.Color = new(color.R * part, color.G * part, color.B * part, color.A);
        }
        _tmpEffVisuals.EndAll();
    }

    /// <summary>An ability that is nearly charged looks ready.</summary>
    public void ShowMissingCharge()
    {
        if (CharacterModel is { IsAlive: true, IsFullMana: false }) _sliderController.PointAtMana();
    }

    // --- Harm ---

    public async Task ReceiveAttackAsync(EntityAttackResult attackResult)
    {
        var attack = attackResult.GivenAttack;
        if (attack.SwallowedBy() is { } protection)
        {
            _tmpEffectPanel.UpdateEffects(attack.AppliedDamage.AppliedDamageFilters);
            _tmpEffVisuals.BlowSwallowed(protection);
            return;
        }
        var damage = ReceiveDamageAsync(attack.ResultingHealth);
        _characterHudText.ReceiveAttack(attack);
        HudVfx.CharacterDamageImpactPool.LeaseWithAutoRecycle(_root, _root.WorldPosition);
        _tmpEffectPanel.UpdateEffects(attack.AppliedDamage.AppliedDamageFilters);
        await damage;
    }

    /// <summary>The bar falls when the flash is over, or when a remedy comes that raises it again.</summary>
    public async Task ReceiveDamageAsync(FixedPoint resultingHealth)
    {
        _leftByBlow = resultingHealth;
        var flash = _characterHudPortrait.DamageFlash();
        if (resultingHealth == 0) ToggleAbilityReady(false);
        await flash.WhenStopped();
        if (IsAlive) ShowBlow();
    }

    public Task ReceiveDefeatEntityAsync() => ReceiveDamageAsync(0);

    public async Task ReceivePoisonDamageAsync(TrueDamageHistory history)
    {
        var damage = ReceiveDamageAsync(history.ResultingHealth);
        _characterHudText.ReceivePoisonDamage(history);
        CharacterVfx.SpawnTemporaryEffectActivationVfx(TemporaryEffectId.Poison, this, Owner, midCascade: false);
        await damage;
    }

    public async Task ReceiveThornsDamageAsync(TrueDamageHistory history)
    {
        var damage = ReceiveDamageAsync(history.ResultingHealth);
        _characterHudText.ReceiveThornsDamage(history);
        await damage;
    }

    // --- Help ---

    public Task ReceiveHealingAsync(RegenHistory regen)
    {
        var effect = CharacterVfx.SpawnHealingVfx(this);
        return AnimateHealingAsync(effect.EffectLifeTime, regen.HealingHistory);
    }

    public Task ReceiveHealingAsync(HealingHistory history)
    {
        var effect = HudVfx.CharacterHealVfxPool.LeaseWithAutoRecycle(_root);
        (effect.Owner.LocalPosition, effect.Owner.LocalScale) = (Vector3.Zero, Vector3.One);
        return AnimateHealingAsync(effect.EffectLifeTime, history);
    }

    /// <summary>The bar rises while the effect plays.</summary>
    public async Task AnimateHealingAsync(float vfxLifetime, HealingHistory history)
    {
        ShowBlow();
        DisableDeadVisuals();
        _sliderController.AnimateHealthBarChange((float)history.ResultingHealth, Math.Max(0, vfxLifetime - 0.01f));
        await _characterHudText.ReceiveHealingAsync(history);
    }

    // --- Abilities and effects ---

    public async Task TriggerReactionAsync(SlotId slot, CancellationToken cancelToken)
    {
        if (_playerModel.IsFeatureUnlocked(FeatureUnlock.AnimateCharacterPortraitReactiveAbilityActivation))
            _animator.SetTrigger("Reaction");
        var pools = HudVfx.ReactiveAbilityActivationVfxPools;
        var text = pools.Lease(CharacterModel.Faction, _root);
        text.Owner.WorldPosition = _texts.PlaceLine(text, text.Seconds);
        text.SetText(_localizationProvider.CallHabit(_playerModel, CharacterModel.Id, CharacterModel.Level, slot));
        text.AnimateTextAsync(() => pools.Recycle(text), cancelToken).Forget();
        await _characterHudPortrait.TriggerReactionAsync(CharacterModel.Faction, cancelToken);
    }

    public void AnimateThornsActivation() => CharacterVfx.SpawnTemporaryEffectActivationVfx(TemporaryEffectId.Thorns, this, Owner, midCascade: false);

    public async Task AnimateGemReactionImpactAsync(Gem gem, CancellationToken cancelToken)
    {
        _battleVfxManager.SpawnGemAbilityOwnerCharacterImpactVfx(gem, this);
        await AsyncUtilities.WaitForSecondsAsync(_postGemReactionImpactDelaySec, cancelToken);
    }

    public void AlterMana(ManaAlterationReceipt receipt)
    {
        _characterHudPortrait.ManaFlash(CharacterModel.Faction);
        var isLoss = receipt.ManaDifference < 0;
        var moved = isLoss ? _sliderController.TryDecreaseCurrentManaTo(receipt.ResultingMana) : _sliderController.TryIncreaseCurrentManaTo(receipt.ResultingMana);
        if (isLoss && moved && !receipt.IsFullMana) ToggleAbilityReady(false);
        if (receipt.AlteredByEffect)
            CharacterVfx.SpawnAlterManaVfx(receipt.ManaDifference, CharacterModel.Faction, _root);
    }

    public void TemporaryEffectAdded(TemporaryEffectDisplayReceipt receipt)
    {
        _tmpEffectPanel.EffectAdded(receipt);
        _tmpEffVisuals.EffectAdded(receipt.TemporaryEffectId);
        _characterHudPortrait.AnimateTemporaryEffect(receipt.TemporaryEffectId.IsPositiveEffect());
    }

    /// <summary>To lose something good by force is bad news, and the other way round.</summary>
    public void TemporaryEffectRemoved(TemporaryEffectRemovedReceipt receipt)
    {
        _tmpEffectPanel.EffectRemoved(receipt);
        _tmpEffVisuals.EffectRemoved(receipt);
        if (receipt.ForceRemoved)
            _characterHudPortrait.AnimateTemporaryEffect(!receipt.TemporaryEffectId.IsPositiveEffect());
    }

    public void TemporaryEffectUpdate(TemporaryEffectDisplayReceipt receipt) => _tmpEffectPanel.EffectUpdated(receipt);

    public void TemporaryEffectMerged(TemporaryEffectDisplayReceipt receipt, bool skipVfx)
    {
        _tmpEffectPanel.EffectMerged(receipt);
        if (skipVfx) return;
        _tmpEffVisuals.EffectMerged(receipt.TemporaryEffectId);
        _characterHudPortrait.AnimateTemporaryEffect(receipt.TemporaryEffectId.IsPositiveEffect());
    }

    // --- The ability is ready ---

    public void ToggleAbilityReadyVisuals(bool isReady)
    {
        _animator.SetBool("AbilityReady", isReady);
        _fullManaText.SetActive(isReady);
        _texts.Taken = isReady ? _fullManaTextHeight : 0;
    }

    /// <summary>The light around the card stays until the ability is used or lost.</summary>
    public void ToggleAbilityPassiveEffects(bool isReady)
    {
        if (isReady == _fullManaPassiveEffect is not null) return;
        if (_fullManaPassiveEffect is not null)
        {
            HudVfx.CharacterAbilityReadyPassiveVfxPools.Recycle(_fullManaPassiveEffect);
            _fullManaPassiveEffect = null;
            return;
        }
        _fullManaPassiveEffect = HudVfx.CharacterAbilityReadyPassiveVfxPools.Lease(CharacterModel.Faction, _root);
        _fullManaPassiveEffect.Owner.LocalPosition = Vector3.Zero;
        HudVfx.CharacterAbilityReadyActiveVfxPools.LeaseWithAutoRecycle(CharacterModel.Faction, _root, _root.WorldPosition);
    }

    public void TryAnimateAbilityReadyAnnouncement(bool up)
    {
        if (CharacterModel.IsFullMana) _animator.SetBool("AbilityReady", up);
    }

    public void TryAnimatePlayerTurnStarted()
    {
        if (CharacterModel.IsFullMana) ToggleAbilityReady(true);
    }

    /// <summary>The card sinks while the enemies act; its light stays.</summary>
    public void AnimateEnemyTurnStarted()
    {
        if (_playerModel.IsFeatureUnlocked(FeatureUnlock.AnimateActivatedCharacterPortraitsOnEnemyTurn))
            ToggleAbilityReadyVisuals(false);
    }

    // --- Above a darkened screen ---

    public void SetInputSortingLayer(string sortingLayer) => _characterHudInput.SetSortingLayer(sortingLayer);

    public void ResetInputSortingLayer() => _characterHudInput.ResetSortingLayer();

    void ShowBlow()
    {
        if (_leftByBlow is not { } health) return;
        _leftByBlow = null;
        UpdateHealth(health);
    }

    void ToggleAbilityReady(bool isReady)
    {
        ToggleAbilityReadyVisuals(isReady);
        ToggleAbilityPassiveEffects(isReady);
    }

    void DisableDeadVisuals()
    {
        if (_darkened.Count == 0) return;
        foreach (var (graphic, color) in _darkened) graphic.Color = color;
        _darkened.Clear();
        foreach (var effect in _tmpEffectPanel.ActiveEffects) _tmpEffVisuals.EffectUpdated(effect.Id, effect.DisplayValue > 0);
    }
}
