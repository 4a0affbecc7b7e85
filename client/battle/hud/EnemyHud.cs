/*
 * Drives the display over one enemy: bars, timer, effects panel and flying numbers. Init binds it
 * to the model and comes first; after that, battle events change the display step by step, while
 * SyncViewToModel sets it straight to the model's state. Each kind of damage has one live number
 * in _damageTexts, for which the text column finds a place. A gem hit can add a label that rides
 * on the number. Numbers and labels are moved to the HUD's parent, so they neither move nor vanish
 * with the HUD.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;
using TextPool = Corvel.Battle.ObjectPool<NumericTextEffectController>;

/// <summary>
/// What is written on an enemy: its bars, its turns, its effects, and the numbers that fly off it. It follows the enemy over
/// the screen.
/// </summary>
public sealed class EnemyHud : CommandContext, INotifyInjection, IEnemyHud
{
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;
    [Inject] GameDataContainer _gameData = null!;

    [Setting] EnemySliderController _sliderController = null!;
    [Setting] Rectangle _rect = null!;
    [Setting] EnemyActionTimer _actionTimer = null!;
    [Setting] Image _factionIcon = null!;
    [Setting] CanvasGroup _canvasGroup = null!;
    [Setting] TemporaryEffectsPanel _temporaryEffectsPanel = null!;
    [Setting] TextColumn _texts = null!;
    [Setting] float _healingTextOriginalScale = 1.8f;
    [Setting] EnemyHudInput _enemyHudInput = null!;
    [Setting] int _enemyRowSortingOrderIncrement = 50;

    /// <summary>How far a number rises to its place where nothing is written below.</summary>
    [Setting] float _damageTextPositionOffset = 125;
    [Setting] float _damageTextMoveTime = 0.5f;

    /// <summary>How high the largest number over an enemy is, and the word beneath it.</summary>
    [Setting] float _numberHeight = 56;
    [Setting] float _titleHeight = 28;
    [Setting] Drawable? _specialReadyRenderer;
    [Setting] Drawable? _specialReadyVFXBackRenderer;
    [Setting] Drawable? _specialReadyVFXFrontRenderer;
    EnemyBattleModel _battleModel = null!;
    /// <summary>
    /// This world point is set in Init. Follow measures it anew on each update, so the HUD returns
    /// to it when the view shifts.
    /// </summary>
    Vector3 _followPos;

    /// <summary>
    /// What the blows and remedies seen so far have left. Gems may hit before a remedy is seen that came before them, so each
    /// changes the bar by its own part only.
    /// </summary>
    FixedPoint _health;
    /// <summary>
    /// The key is the pool a number came from, which stands for its kind of harm. An entry lasts
    /// until the number ends.
    /// </summary>
    readonly Dictionary<TextPool, NumericTextEffectController> _damageTexts = [];
    /// <summary>
    /// The label that belongs to the latest gem hit, or null. Callbacks of older labels compare
    /// themselves with it before they act.
    /// </summary>
    DamageTypeTextEffectController? _activeDamageTypeController;
    Canvas[] _cachedCanvases = [];

    public event Action? Touched
    {
        add => _enemyHudInput.Touched += value;
        remove => _enemyHudInput.Touched -= value;
    }

    public IEnemyActionTimer EnemyActionTimer => _actionTimer;

    public ITemporaryEffectsPanel TemporaryEffectPanel => _temporaryEffectsPanel;

    public Rectangle Rect => _rect;

    public TextColumn TextColumn => _texts;

    /// <summary>
    /// The panel is asked on each read, while the HUD's own canvases are those found in Init.
    /// </summary>
    public Canvas[] Canvases => [.. _cachedCanvases, .. _temporaryEffectsPanel.Canvases];

    HudVfxManager Texts => _battleVfxManager.HudVfxManager;

    public void OnDependencyInjectionCompleted() => IocContainer!.Inject(_temporaryEffectsPanel);

    /// <param name="worldPositionToFollow">The point that the lower edge stands on.</param>
    public void Init(
        EnemyBattleModel enemyBattleModel, EnemyBattleModelState initialState, Vector3 worldPositionToFollow,
        float enemyWorldWidth, float enemyWorldHeight, int enemyRowIndex)
    {
        Owner.Name = enemyBattleModel.LocalId;
        (_battleModel, _followPos) = (enemyBattleModel, worldPositionToFollow);
        _rect.Width = enemyWorldWidth * Screen.UnitsPerWorldUnit;
        _actionTimer.Init(enemyBattleModel, initialState);
        IocContainer!.Inject(_sliderController);
        // The starting point for the running health; from here on blows and healing change it by
        // their own parts.
        _health = initialState.CurrentHealth;
        _sliderController.Init(enemyBattleModel, _health, initialState.CurrentMana);
        // Init does not wait for the icon, whose image stays off until the sprite has arrived.
        LoadFactionIconAsync().Forget();
        // The HUD starts invisible and appears with FadeIn.
        _canvasGroup.Alpha = 0;
        _enemyHudInput.Init(
            () => SendCommand(new BattleEnemyClickedClientCommand(_battleModel.LocalId)),
            () => SendCommand(new BattleEnemyHeldClientCommand(_battleModel.LocalId)),
            enemyWorldWidth, enemyWorldHeight, enemyRowIndex * _enemyRowSortingOrderIncrement);
        // This adds to the orders already there, so a second Init on the same HUD would raise them
        // again.
        SetSortingOrder(enemyRowIndex);
        _cachedCanvases = [.. Owner.AllInChildren<Canvas>(includeInactive: true)];
        _texts.Init(worldPositionToFollow.Y, enemyWorldHeight, _rect.Height / 2);
        // Places the HUD at once instead of leaving it at its old position until the next update.
        Follow();
    }

    public void FadeIn(float timeSec) => _canvasGroup.DoAlpha(1, timeSec);

    public void FadeOut(float timeSec) => _canvasGroup.DoAlpha(0, timeSec);

    public void SyncViewToModel()
    {
        // Overwrites the running health, so blows or healing shown later are counted from the
        // model's value.
        ShowHealth(_battleModel.CurrentHealth);
        _sliderController.SetCurrentMana(_battleModel.CurrentMana);
        if (_battleModel.CanAttack) _actionTimer.SetActionTimerValue(_battleModel.ActionTimer);
        _actionTimer.ToggleAbilityReadyVisuals(_battleModel.IntendsToUseAbility);
        _sliderController.ToggleAbilityReadyVisuals(_battleModel.IntendsToUseAbility);
        _temporaryEffectsPanel.SyncViewToModel(_battleModel.TemporaryEffectController.ActiveEffects);
    }

    public void SetInputSortingLayer(string sortingLayer, int sortingOrderOffset) => _enemyHudInput.SetSortingLayer(sortingLayer, sortingOrderOffset);

    public void ResetInputSortingLayer() => _enemyHudInput.ResetSortingLayer();

    public void OnReceivedAttack(AttackHistory attack)
    {
        // The effects are updated before the check below, because a swallowed attack can still
        // change them though it shows no number and takes no health.
        _temporaryEffectsPanel.UpdateEffects(attack.AppliedDamage.AppliedDamageFilters);
        if (attack.SwallowedBy() is not null) return;
        // Say the bar shows 80 and the model, healed by 20, goes from 100 to 70. The loss of 30
        // brings the bar to 50, and the healing seen later brings it to 70, where the model is.
        // Setting the bar to 70 now would end at 90.
        TakeHealth(attack.StartingHealth, attack.ResultingHealth, attack.MaxHealth);
        // Measured against the health that was left, so that a last blow is always a large number.
        StartOrRefreshDamageTextSequence(
            Texts.NumericDamageEffectTextPool, attack.StartingHealth, attack.AppliedDamage.TotalDamage, attack.AttackingColor, attack.FactionAdvantage);
    }

    public void OnGemCollided(GemProjectileToEnemyCollisionResult collision)
    {
        var attack = collision.DamageToEnemy;
        // The attack goes first, because the label below rides on the number that this call
        // creates or refreshes. A swallowed attack may leave no number, so it gets no label; the
        // mana changes in either case.
        OnReceivedAttack(attack);
        if (attack.SwallowedBy() is null)
            SpawnDamageTypeTextSequence(collision.EmpoweredOrCracked, attack.AttackingColor, attack.FactionAdvantage);
        OnManaAltered(collision.ManaToEnemy);
    }

    public void OnReceivedPoisonDamage(TrueDamageHistory history) => OnReceivedTrueDamage(history, Texts.PoisonEffectTextPool);

    public void OnReceivedThornsDamage(TrueDamageHistory history) => OnReceivedTrueDamage(history, Texts.ThornsEffectTextPool);

    /// <param name="pool">The numbers of this kind of harm, which has no colour and cannot be kept off.</param>
    public void OnReceivedTrueDamage(TrueDamageHistory history, TextPool pool)
    {
        TakeHealth(history.StartingHealth, history.ResultingHealth, history.MaxHealth);
        // The damage serves as its own maximum, so its share is 1 and a number sized by that share
        // gets the largest size.
        StartOrRefreshDamageTextSequence(pool, history.DamageDealt, history.DamageDealt, FactionColor.R, FactionAdvantage.Neutral);
    }

    /// <summary>Every healing shows a number of its own.</summary>
    public void OnReceivedHealing(HealingHistory history)
    {
        // Adds only what was restored, in the same way as blows take off only their loss.
        // Restoring 0 leaves the bar as it was and shows no number.
        ShowHealth(_health + history.HealthRestored);
        if (history.HealthRestored == 0) return;
        var text = Texts.HealingEffectTextPool.Lease(Owner);
        text.InitText(history.MaxHealth, history.HealthRestored, FactionColor.R, FactionAdvantage.Neutral, enemy: true);
        text.Owner.LocalScale = Vector3.One * _healingTextOriginalScale;
        Raise(text, Texts.HealingEffectTextPool.Recycle);
    }

    public void OnManaAltered(ManaAlterationReceipt receipt)
    {
        // Mana is set to the receipt's result and not counted up like health. The timer and the
        // slider are switched together so that both agree on whether the ability is ready.
        _sliderController.SetCurrentMana(receipt.ResultingMana);
        _actionTimer.ToggleAbilityReadyVisuals(receipt.IntendsToUseAbility);
        _sliderController.ToggleAbilityReadyVisuals(receipt.IntendsToUseAbility);
    }

    public void OnManaAltered(ManaAlterationReceipt receipt, FactionColor faction)
    {
        OnManaAltered(receipt);
        // Only a change made by an effect gets its own visual.
        if (receipt.AlteredByEffect)
            _battleVfxManager.EnemyVfxManager.SpawnAlterManaVfx(receipt.ManaDifference, faction, Owner);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _factionIcon.RemoveSprite();
        _factionIcon.Enabled = false;
    }

    protected override void OnUpdate() => Follow();

    protected override void OnDestroyed()
    {
        // The sprite was loaded with this HUD as its holder, so it is released under the same
        // holder. Without a sprite there is nothing to give back.
        if (_factionIcon.Sprite is { } icon) _addressableResourceService.ReleaseResource(icon, this);
        FastFadeDamageType();
        // The numbers hang on the HUD's parent and would stay on the screen, so they are faded out
        // quickly here.
        foreach (var number in _damageTexts.Values)
            if (number.IsActiveAndEnabled) number.StartFastFadeSequence();
    }

    /// <summary>A blow that makes a foe rage leaves it with all of its new health, and does not tell how much it took.</summary>
    void TakeHealth(FixedPoint starting, FixedPoint resulting, FixedPoint max) =>
        ShowHealth(resulting == max ? max : _health - (starting - resulting));

    void ShowHealth(FixedPoint health)
    {
        _health = health;
        _sliderController.SetCurrentHealth((float)health);
    }

    void Follow()
    {
        // Without a parent or a canvas above it there is nothing to place the HUD against.
        if (_rect.Parent is null || Owner.InParents<Canvas>() is null) return;
        var local = Vector3.Transform(_followPos, Owner.WorldToLocal);
        // Moves by the remaining distance, so a HUD already in place does not move. At a height of
        // 40 the point belongs at local y -20: found at -10, it gives a step of 10, and found at
        // -20, a step of 0.
        _rect.AnchoredPosition += new Vector2(local.X, local.Y + _rect.Height / 2);
    }

    async Task LoadFactionIconAsync()
    {
        var path = _gameData.GetColorStrokedIconPath(_battleModel.Faction);
        _factionIcon.Sprite = (await _addressableResourceService.LoadResource<Sprite>(path, this, CancellationToken.None)).Asset;
        _factionIcon.Enabled = true;
    }

    /// <summary>Nearer rows cover those behind them; the light of a ready ability shines behind and before its sign.</summary>
    void SetSortingOrder(int enemyRowIndex)
    {
        // Adding a row's step keeps the order within the HUD: in row 2, by default, 3 becomes 103.
        // The input canvas is left out because its order was handed over in Init.
        foreach (var drawable in Owner.AllInChildren<Drawable>(includeInactive: true))
            if (drawable != _enemyHudInput.Canvas)
                drawable.SortingOrder += enemyRowIndex * _enemyRowSortingOrderIncrement;
        if (_specialReadyRenderer is null) return;
        // With the default step of 50 this is 25: a sign at 110 puts its lights at 85 and 135.
        // This replaces the order that the loop gave them.
        var half = _enemyRowSortingOrderIncrement / 2;
        _specialReadyVFXBackRenderer?.SortingOrder = _specialReadyRenderer.SortingOrder - half;
        _specialReadyVFXFrontRenderer?.SortingOrder = _specialReadyRenderer.SortingOrder + half;
    }

    /// <summary>Adds to the number of this kind while it is seen. It stays where it was struck, also when the enemy moves on.</summary>
    void StartOrRefreshDamageTextSequence(
        TextPool pool, FixedPoint maxHealth, FixedPoint damageDealt, FactionColor faction, FactionAdvantage advantage)
    {
        if (_damageTexts.TryGetValue(pool, out var text))
        {
            text.RefreshText(damageDealt, faction, advantage, enemy: true);
            // The refreshed number stays longer, so its place in the column is held for a full
            // lifetime again.
            _texts.Keep(text, TextLifetime(text));
            return;
        }
        text = _damageTexts[pool] = pool.Lease(Owner);
        text.InitText(maxHealth, damageDealt, faction, advantage, enemy: true);
        Raise(text, ended =>
        {
            pool.Recycle(ended);
            // The entry goes with the number, so that the next hit leases a new one instead of
            // refreshing a recycled one.
            _damageTexts.Remove(pool);
        });
    }

    /// <summary>Lets a number rise to a place of its own, with room beneath it for the word that explains it.</summary>
    void Raise(NumericTextEffectController text, Action<NumericTextEffectController> onEnd)
    {
        // The default place is 56 + 28 = 84 high. Moving the number up by 14 from the middle
        // leaves the lowest 28 free for the word.
        var middle = _texts.Place(text, _numberHeight + _titleHeight, TextLifetime(text)) + (_titleHeight / 2);
        // The number starts below its place and rises into it, but no farther than there is free
        // room: with 60 free it rises 60 instead of 125.
        var rise = Math.Min(_damageTextPositionOffset, _texts.FreeBelow(text));
        text.Owner.LocalPosition = new(0, middle - rise, 0);
        // The start is set in the HUD's own coordinates first; changing the parent then keeps that
        // point in the world.
        text.Owner.SetParent(Owner.Parent, keepWorld: true);
        text.StartMoveSequence(rise, _damageTextMoveTime, onEnd);
    }

    /// <summary>
    /// The time a number needs its place: the rise and then the fade.
    /// </summary>
    float TextLifetime(NumericTextEffectController text) => _damageTextMoveTime + text.FadeSeconds;

    void SpawnDamageTypeTextSequence(EmpoweredOrCrackedStatus empoweredOrCracked, FactionColor damageFaction, FactionAdvantage advantage)
    {
        // Cracked and empowered come before the advantage, so an empowered strong hit is labelled
        // as empowered. A plain neutral hit gets no label.
        var pool = (empoweredOrCracked, advantage) switch
        {
            (EmpoweredOrCrackedStatus.Cracked, _) => Texts.CrackedDamageEffectTextPool,
            (EmpoweredOrCrackedStatus.Empowered, _) => Texts.EmpoweredDamageEffectTextPool,
            (_, FactionAdvantage.Strong) => Texts.StrongDamageEffectTextPool,
            (_, FactionAdvantage.Weak) => Texts.WeakDamageEffectTextPool,
            _ => null,
        };
        // Comes before the check for null, so that a hit without a label also clears the label of
        // the hit before.
        FastFadeDamageType();
        if (pool is null) return;
        // The lookup throws if there is no number, so the attack must have been shown before this
        // method is called.
        var (label, number) = (pool.Lease(Owner), _damageTexts[Texts.NumericDamageEffectTextPool]);
        label.InitText(damageFaction);
        label.Owner.SetParent(Owner.Parent, keepWorld: true);
        label.Owner.LocalPosition = number.Owner.LocalPosition - Vector3.UnitZ;
        // With the default heights the label sits 42 below the number's middle, which is the
        // middle of the room that Raise left for the word. Both share a parent, so their anchored
        // positions can be compared.
        label.StartFollowingTarget(number.CacheRectTransform, new(0, -(_numberHeight + _titleHeight) / 2), ended =>
        {
            pool.Recycle(ended);
            // A later label may have taken the field by now and must not be cleared by the end of
            // this one.
            if (_activeDamageTypeController == ended) _activeDamageTypeController = null;
        });
        number.SetOnFadeStartedCallback(_ =>
        {
            // An earlier label may ride on another enemy by now.
            if (_activeDamageTypeController != label) return;
            // The label lets go of the number before it fades, so it no longer depends on where
            // the number goes.
            label.RemoveFollowedTarget();
            label.StartFadeSequence();
        });
        _activeDamageTypeController = label;
    }

    void FastFadeDamageType()
    {
        // The old label stays where it is while it fades, and clearing the field makes its later
        // callbacks leave the next label alone.
        _activeDamageTypeController?.RemoveFollowedTarget();
        _activeDamageTypeController?.StartFastFadeSequence();
        _activeDamageTypeController = null;
    }
}
