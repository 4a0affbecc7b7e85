namespace Corvel.Model.Characters.Promotion;

using Newtonsoft.Json;

public sealed class RarityUpStep : IRarityUpStep
{
    [JsonConstructor]
    public RarityUpStep(PromotionParticipant participantToPromote, IReadOnlyCollection<PromotionParticipant> charactersToUse)
    {
        participantToPromote.ThrowIfNull(nameof(participantToPromote));
        charactersToUse.ThrowIfNullOrEmpty(nameof(charactersToUse));
        ParticipantToPromote = participantToPromote;
        CharactersToUse = charactersToUse;
    }

    public RarityUpStep(ICharacterItem characterToPromote, IEnumerable<ICharacterItem> charactersToUse)
        : this(PromotionParticipant.CreateFrom(characterToPromote), [.. charactersToUse.Select(PromotionParticipant.CreateFrom)])
    {
    }

    [JsonProperty]
    public PromotionParticipant ParticipantToPromote { get; private set; }

    [JsonProperty]
    public IReadOnlyCollection<PromotionParticipant> CharactersToUse { get; private set; }

    public override string ToString() =>
        $"{ParticipantToPromote.CharacterRefId} -> {string.Join(", ", CharactersToUse.Select(character => character.CharacterRefId))}";
}
