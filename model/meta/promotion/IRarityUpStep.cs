namespace Corvel.Model.Characters.Promotion;

/// <summary>One character rises by one rarity and others are used up for it.</summary>
public interface IRarityUpStep
{
    PromotionParticipant ParticipantToPromote { get; }

    /// <summary>In the order in which they pay the costs.</summary>
    IReadOnlyCollection<PromotionParticipant> CharactersToUse { get; }
}
