namespace Corvel.Battle.HUD;

/// <summary>Shows what a fighter is under at the moment.</summary>
public interface ITemporaryEffectsPanel
{
    void EffectAdded(TemporaryEffectDisplayReceipt receipt);

    /// <summary>A hit has used effects up.</summary>
    void UpdateEffects(IReadOnlyList<FilterApplicationReceipt>? receipts);

    void EffectUpdated(TemporaryEffectDisplayReceipt receipt);

    void EffectMerged(TemporaryEffectDisplayReceipt receipt);

    void EffectRemoved(TemporaryEffectRemovedReceipt receipt);

    /// <summary>Called when an effect's value has changed, with whether it is still active.</summary>
    Action<TemporaryEffectId, bool>? OnEffectUpdated { get; set; }
}
