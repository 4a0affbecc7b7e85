/*
 * Builds loot drops and carries their missed pity pulls back into the gacha model.
 * CreateLootBuilder replaces Builder and allows saving again; CheckAutoSave or SaveMissedPulls
 * then writes the count under the drop's id. Only the latest builder is held, so its misses have
 * to be saved before the next one is created.
 */
namespace Corvel.Model.Gacha;

/// <summary>Opens the loot drops of one command with the player's gacha model, a seeded generator and pity.</summary>
public sealed class LootDropOpener
{
    bool _missedPullsSaved;

    public LootDropOpener(
        IGachaModel gacha, IRandomModel random, bool autoSaveMissedPulls, IFeatureUnlockResolver? availabilityResolver)
    {
        Gacha = gacha;
        Random = random;
        AutoSaveMissedPulls = autoSaveMissedPulls;
        // Read once at construction; without a resolver, pity counts as locked.
        PityFeatureUnlocked = availabilityResolver?.IsFeatureUnlocked(FeatureUnlock.GachaPity) ?? false;
    }

    public IGachaModel Gacha { get; }

    public IRandomModel Random { get; }

    public bool AutoSaveMissedPulls { get; }

    public bool PityFeatureUnlocked { get; }

    public LootDropBuilder? Builder { get; set; }

    public LootDropBuilder CreateLootBuilder(string id, ILootDropDefinitionProvider lootProvider)
    {
        var definition = lootProvider.GetLootDropDefinitionWithId(id)
            ?? throw new InvalidOperationException($"There is no loot drop with id {id}.");
        // The builder gets null here when pity is locked or the drop names no pity.
        var pityDefinition = PityFeatureUnlocked && definition.PityId is { } pityId
            ? lootProvider.GetLootDropPityDefinition(pityId)
            : null;
        Builder = new LootDropBuilder(Gacha, definition, pityDefinition);
        _missedPullsSaved = false;
        return Builder;
    }

    public void CheckAutoSave()
    {
        if (PityFeatureUnlocked && AutoSaveMissedPulls && Builder is not null) SaveMissedPulls();
    }

    /// <summary>Remembers the misses for the next opening, once for each loot drop.</summary>
    public void SaveMissedPulls()
    {
        // The first call settles the count for this builder, so it belongs after the last roll.
        if (_missedPullsSaved || Builder is null) return;
        Gacha.SetOrAddMissedPulls(Builder.Definition.Id, Builder.GetMissedPulls());
        _missedPullsSaved = true;
    }
}
