namespace Corvel.UI;

/// <summary>Tells which abilities a character has by now, and what its next levels bring.</summary>
public sealed class AbilityViewHelper(IAbilityDefinitionProvider abilities, ILocalizationProvider localization)
{
    public IReadOnlyList<AbilityUnlockViewModel> GetDisplayedAbilitiesForCharacter(string characterId, int characterLevel, bool didLevelUp) =>
    [
        .. abilities.AllAbilityDefinitionsForOwner(characterId)
            .GroupBy(ability => ability.SlotId)
            .Where(slot => slot.Key <= AbilityTooltipViewModel.LastShownSlot)
            .OrderBy(slot => slot.Key)
            .Select(slot => GetDisplayedAbilityForSlot([.. slot.OrderBy(ability => ability.Level)], characterLevel, didLevelUp)),
    ];

    /// <param name="versions">Of one ability, the lowest level first.</param>
    AbilityUnlockViewModel GetDisplayedAbilityForSlot(AbilityDefinition[] versions, int characterLevel, bool didLevelUp)
    {
        var current = Array.FindLastIndex(versions, version => version.Level <= characterLevel);
        if (current < 0) return new(versions[0], false, false, IsLocked: true, localization.Get("Ability.Level.Locked", versions[0].Level), 0, versions.Length);
        var isNew = didLevelUp && versions[current].Level == characterLevel;
        var next = current + 1 < versions.Length
            ? localization.Get("Ability.Level.Unlocked", versions[current + 1].Level)
            : localization.Get("Generic.Label.Max");
        return new(versions[current], isNew && current == 0, isNew && current > 0, IsLocked: false, next, current + 1, versions.Length);
    }
}
