namespace Corvel.Battle.Effects;

/// <summary>Lets one fighter show what it is under: how an effect begins, that it lasts, and how it ends.</summary>
public sealed class TemporaryEffectsVisuals(EntityVfxManager entityVfxManager, IEntityStructure entityStructure, SceneObject hudAnchor)
{
    /// <summary>Blows that follow more quickly are told together.</summary>
    const float SecondsToRead = 0.6f;

    readonly Dictionary<TemporaryEffectId, AnchoredPersistentVfxController> _persistentVfx = [];
    readonly Dictionary<TemporaryEffectId, double> _toldUntil = [];

    public void EffectAdded(TemporaryEffectId effectId)
    {
        entityVfxManager.SpawnTemporaryEffectStartVfx(effectId, entityStructure, hudAnchor);
        // A hit may have changed the effect before its sign came: then it has what it needs.
        TrySpawnPersistentVfx(effectId);
    }

    public void EffectMerged(TemporaryEffectId effectId) => entityVfxManager.SpawnTemporaryEffectStartVfx(effectId, entityStructure, hudAnchor);

    public void EffectRemoved(TemporaryEffectRemovedReceipt receipt)
    {
        if (receipt.ForceRemoved)
            entityVfxManager.SpawnTemporaryEffectRemoveVfx(receipt.TemporaryEffectId, entityStructure, hudAnchor);
        RemovePersistentVfx(receipt.TemporaryEffectId);
    }

    public void EffectUpdated(TemporaryEffectId effectId, bool visible)
    {
        if (visible) TrySpawnPersistentVfx(effectId);
        else RemovePersistentVfx(effectId);
    }

    /// <summary>The effect has kept a blow off altogether.</summary>
    public void BlowSwallowed(TemporaryEffectId effectId)
    {
        if (_toldUntil.GetValueOrDefault(effectId) > Time.Now) return;
        _toldUntil[effectId] = Time.Now + SecondsToRead;
        entityVfxManager.SpawnTemporaryEffectActivationVfx(effectId, entityStructure, hudAnchor, midCascade: false);
    }

    /// <summary>The fighter falls, and nothing of it stays behind.</summary>
    public void EndAll()
    {
        foreach (var effectId in _persistentVfx.Keys.ToList()) RemovePersistentVfx(effectId);
    }

    void TrySpawnPersistentVfx(TemporaryEffectId effectId)
    {
        if (_persistentVfx.ContainsKey(effectId)) return;
        if (entityVfxManager.TrySpawnTemporaryEffectPersistentVfx(effectId, entityStructure) is { } effect)
            _persistentVfx[effectId] = effect;
    }

    /// <summary>A new one may begin while the old one still plays its end, and the fighter may be gone before that.</summary>
    void RemovePersistentVfx(TemporaryEffectId effectId)
    {
        if (!_persistentVfx.Remove(effectId, out var effect)) return;
        entityVfxManager.DetachTemporaryEffectPersistentVfx(effect);
        effect.PlayEndAnimation(() => entityVfxManager.RecycleTemporaryEffectPersistentVfx(effect));
    }
}
