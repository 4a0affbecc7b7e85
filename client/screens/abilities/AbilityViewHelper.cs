/*
 * Groups a character's ability definitions by slot, sorts each group by level, and picks the
 * version that matters at a given character level. Both public methods start from GetShownSlots,
 * whose arrays are never empty and run from lowest to highest level; the index searches rely on
 * that order. GetNextVersions leaves out slots whose first version is still ahead (index 0) and
 * slots with nothing left to gain (index -1).
 */
namespace Corvel.UI;

/// <summary>Tells which abilities a character has by now, and what its next levels bring.</summary>
public sealed class AbilityViewHelper(IAbilityDefinitionProvider abilities, ILocalizationProvider localization)
{
    public IReadOnlyList<AbilityUnlockViewModel> GetDisplayedAbilitiesForCharacter(string characterId, int characterLevel, bool didLevelUp) =>
        [.. GetShownSlots(characterId).Select(slot => GetDisplayedAbilityForSlot(slot, characterLevel, didLevelUp))];

    /// <summary>How the abilities that a character has will get better next.</summary>
    public IReadOnlyList<AbilityUnlockViewModel> GetNextVersions(string characterId, int characterLevel) =>
    [
        .. from slot in GetShownSlots(characterId)
           let next = Array.FindIndex(slot, version => version.Level > characterLevel)
           where next > 0
           select CreateLocked(slot, next),
    ];

    /// <summary>The versions of each ability, the lowest level first.</summary>
    IEnumerable<AbilityDefinition[]> GetShownSlots(string characterId) => abilities.AllAbilityDefinitionsForOwner(characterId)
        .GroupBy(ability => ability.SlotId)
        .Where(slot => slot.Key <= AbilityTooltipViewModel.LastShownSlot)
        .OrderBy(slot => slot.Key)
        .Select(slot => slot.OrderBy(ability => ability.Level).ToArray());

    AbilityUnlockViewModel GetDisplayedAbilityForSlot(AbilityDefinition[] versions, int characterLevel, bool didLevelUp)
    {
        // With versions at levels 1, 20 and 40, a character at level 20 gets index 1: ability
        // level 2 of 3, with the text naming level 40. If it has just levelled up, this counts as
        // upgraded, not unlocked.
        var current = Array.FindLastIndex(versions, version => version.Level <= characterLevel);
        // No version is within reach yet, so the lowest one is shown as locked.
        if (current < 0) return CreateLocked(versions, 0);
        var isNew = didLevelUp && versions[current].Level == characterLevel;
        var next = current + 1 < versions.Length
            ? localization.Get("Ability.Level.Unlocked", versions[current + 1].Level)
            : localization.Get("Generic.Label.Max");
        return new(versions[current], isNew && current == 0, isNew && current > 0, IsLocked: false, next, current + 1, versions.Length) { States = GetStates(versions[current]) };
    }

    /// <summary>
    /// The index doubles as the ability level, since it equals the number of versions below this
    /// one. Index 0 lights no stars; index 2 from GetNextVersions lights the two already earned.
    /// </summary>
    AbilityUnlockViewModel CreateLocked(AbilityDefinition[] versions, int version) =>
        new(versions[version], false, false, IsLocked: true, localization.Get("Ability.Level.Locked", versions[version].Level), version, versions.Length) { States = GetStates(versions[version]) };

    /// <summary>
    /// The filter has to come before Deserialize, which reads the effect as an
    /// AddTemporaryEffectDefinition. An effect added by several groups is listed once.
    /// </summary>
    List<AbilityStateViewModel> GetStates(AbilityDefinition ability) =>
    [
        .. ability.Effects.EffectGroups.SelectMany(group => group.EffectDefinitions)
            .Where(effect => effect.EffectId == EffectId.AddTemporaryEffect)
            .Select(effect => effect.Deserialize<AddTemporaryEffectDefinition>().TemporaryEffectId)
            .Distinct()
            .Select(state => new AbilityStateViewModel($"UI_Battle/IconBuff_{state}", state.GetTitle(localization), state.GetDescription(localization))),
    ];
}
