/*
 * Gives each character the health and mana of its participation, found by RefId; one without a
 * participation gets health 1 and mana 0.
 */
namespace Corvel.UI.Portal;

/// <summary>Wounds and mana come along from battle to battle.</summary>
public sealed class PortalCharacterGameplayStatsFactory : ICharacterGameplayStatsFactory
{
    readonly Dictionary<long, CharacterParticipation> _participations;

    public PortalCharacterGameplayStatsFactory(IEnumerable<CharacterParticipation> participations)
    {
        participations.ThrowIfNull(nameof(participations));
        // Throws when two participations share a RefId, so each character may appear only once.
        _participations = participations.ToDictionary(participation => participation.Character!.RefId);
    }

    public CharacterGameplayStats Create(ICharacterItem character) => _participations.TryGetValue(character.RefId, out var participation)
        ? new((float)participation.HealthPercentage, (float)participation.ManaPercentage)
        : new(1, 0);
}
