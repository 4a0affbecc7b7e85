namespace Corvel.UI.Adventure;

/// <summary>On the moor wounds stay from fight to fight.</summary>
public sealed class AdventureCharacterGameplayStatsFactory(INormalizedCharacterStatsProvider normalizedStatsProvider) : ICharacterGameplayStatsFactory
{
    public CharacterGameplayStats Create(ICharacterItem character) => new(
        (float)normalizedStatsProvider.GetNormalizedCharacterHealthByRefId(character.RefId), (float)normalizedStatsProvider.GetNormalizedCharacterManaByRefId(character.RefId));
}
