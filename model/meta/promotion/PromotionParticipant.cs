namespace Corvel.Model.Characters.Promotion;

/// <summary>A character as plans see it. Planning changes these copies and never the player's characters.</summary>
public sealed class PromotionParticipant
{
    public string DefinitionId { get; set; } = null!;

    public int Level { get; set; }

    public FactionColor Faction { get; set; }

    /// <summary>The player's character; nothing else counts when the plan is carried out.</summary>
    public long CharacterRefId { get; set; }

    public Tier Tier { get; set; }

    public Rarity Rarity { get; set; }

    public PromotionState State { get; set; }

    /// <summary>The rarity that the character will have when the steps planned so far are done.</summary>
    public Rarity EffectiveRarity => State == PromotionState.PendingPromotion ? Rarity + 1 : Rarity;

    public static PromotionParticipant CreateFrom(ICharacterItem character) => character.ItemType == ItemType.Character
        ? new()
        {
            DefinitionId = character.DefinitionId,
            Level = character.Level,
            Faction = character.Faction,
            CharacterRefId = character.RefId,
            Tier = character.Tier,
            Rarity = character.Rarity,
        }
        : throw new ArgumentException($"Item {character.DefinitionId} is not a character but a {character.ItemType}");
}
