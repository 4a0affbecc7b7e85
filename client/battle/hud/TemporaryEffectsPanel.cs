namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>
/// The signs of a fighter's temporary effects, the newest first. Hits and effects are shown side by side, so a new strength
/// may arrive before the sign that it belongs to: then it waits for it.
/// </summary>
public sealed class TemporaryEffectsPanel : Component, ITemporaryEffectsPanel, IReadOnlyTemporaryEffectController
{
    [Inject] BattleVfxManager _battleVfxManager = null!;

    /// <summary>The rows that hold the signs.</summary>
    [Setting] List<SceneObject> _floors = [];
    [Setting] int _placesPerFloor = 3;

    readonly List<TemporaryEffectIndicator> _indicatorStack = [];
    readonly List<TemporaryEffectIndicator> _activeIndicatorsStack = [];
    readonly Dictionary<TemporaryEffectId, long> _delayedDisplayValueUpdates = [];

    public Action<TemporaryEffectId, bool>? OnEffectUpdated { get; set; }

    public IReadOnlyList<IReadOnlyTemporaryEffect> ActiveEffects => _indicatorStack;

    public IEnumerable<Canvas> Canvases => Owner.AllInChildren<Canvas>(includeInactive: true);

    /// <summary>Shows these effects and no others, whatever has been reported or is still to come.</summary>
    public void SyncViewToModel(IReadOnlyList<IReadOnlyTemporaryEffect> effects)
    {
        _delayedDisplayValueUpdates.Clear();
        foreach (var indicator in _indicatorStack)
        {
            if (effects.Any(effect => effect.Id == indicator.Id) || !indicator.IsActive) continue;
            indicator.UpdateValues(0);
            OnEffectUpdated?.Invoke(indicator.Id, false);
        }
        foreach (var effect in effects)
        {
            if (Find(effect.Id) is not { } indicator) AddIndicator(effect.Id, (long)effect.DisplayValue);
            else if (indicator.DisplayValue != effect.DisplayValue) indicator.UpdateValues((long)effect.DisplayValue);
            else continue;
            OnEffectUpdated?.Invoke(effect.Id, true);
        }
        OrderActiveIndicators();
    }

    public void EffectAdded(TemporaryEffectDisplayReceipt receipt)
    {
        receipt.DisplayValue.ThrowIfNotPositive($"Display value has to be positive {receipt.DisplayValue}");
        // The end of the last one may never have been shown.
        if (Find(receipt.TemporaryEffectId) is { } old) RemoveIndicator(old);
        if (_delayedDisplayValueUpdates.Remove(receipt.TemporaryEffectId, out var delayed))
        {
            AddIndicator(receipt.TemporaryEffectId, delayed);
            OnEffectUpdated?.Invoke(receipt.TemporaryEffectId, delayed > 0);
        }
        else AddIndicator(receipt.TemporaryEffectId, receipt.DisplayValue);
        OrderActiveIndicators();
    }

    public void UpdateEffects(IReadOnlyList<FilterApplicationReceipt>? receipts)
    {
        if (receipts is not [_, ..]) return;
        foreach (var receipt in receipts) UpdateIndicator(receipt.TemporaryEffectId, (long)receipt.Value);
        OrderActiveIndicators();
    }

    public void EffectUpdated(TemporaryEffectDisplayReceipt receipt)
    {
        UpdateIndicator(receipt.TemporaryEffectId, receipt.DisplayValue);
        OrderActiveIndicators();
    }

    public void EffectMerged(TemporaryEffectDisplayReceipt receipt) => EffectUpdated(receipt);

    /// <summary>An effect may go without ever having had a sign, because its fighter fell first.</summary>
    public void EffectRemoved(TemporaryEffectRemovedReceipt receipt)
    {
        // What has come early for this effect must not wait for the next one of its kind.
        _delayedDisplayValueUpdates.Remove(receipt.TemporaryEffectId);
        if (Find(receipt.TemporaryEffectId) is not { } indicator) return;
        RemoveIndicator(indicator);
        OrderActiveIndicators();
    }

    protected override void OnWake()
    {
        if (_floors.Count == 0) throw new ArgumentException("Can't have an empty enumeration.", nameof(_floors));
    }

    void AddIndicator(TemporaryEffectId id, long displayValue)
    {
        var indicator = _battleVfxManager.HudVfxManager.TemporaryEffectsPanelIndicatorPool.Lease(Owner);
        indicator.Owner.LocalScale = Vector3.One;
        indicator.Init(id, displayValue);
        _indicatorStack.Insert(0, indicator);
    }

    void RemoveIndicator(TemporaryEffectIndicator indicator)
    {
        _indicatorStack.Remove(indicator);
        _battleVfxManager.HudVfxManager.TemporaryEffectsPanelIndicatorPool.Recycle(indicator);
    }

    void UpdateIndicator(TemporaryEffectId id, long displayValue)
    {
        if (Find(id) is not { } indicator)
        {
            _delayedDisplayValueUpdates[id] = displayValue;
            return;
        }
        indicator.UpdateValues(displayValue);
        _indicatorStack.Remove(indicator);
        _indicatorStack.Insert(0, indicator);
        OnEffectUpdated?.Invoke(id, indicator.IsActive);
    }

    TemporaryEffectIndicator? Find(TemporaryEffectId id) => _indicatorStack.Find(indicator => indicator.Id == id);

    /// <summary>The oldest stand on the first floor. What does not fit is hidden behind a plus sign in the last place.</summary>
    void OrderActiveIndicators()
    {
        _activeIndicatorsStack.Clear();
        foreach (var indicator in _indicatorStack)
        {
            indicator.Owner.SetActive(indicator.IsActive);
            if (indicator.IsActive) _activeIndicatorsStack.Add(indicator);
        }
        var (capacity, placed) = (_placesPerFloor * _floors.Count, 0);
        for (var i = _activeIndicatorsStack.Count - 1; i >= 0; i--)
        {
            var indicator = _activeIndicatorsStack[i];
            indicator.Owner.SetActive(i < capacity);
            if (i == capacity - 1) indicator.SetPlusSignState();
            else indicator.SetActiveState();
            if (i >= capacity) continue;
            indicator.Owner.SetParent(_floors[placed++ / _placesPerFloor], keepWorld: true);
            indicator.Owner.SetFirstSibling();
        }
    }
}
