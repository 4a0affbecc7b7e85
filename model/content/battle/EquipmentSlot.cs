namespace Corvel.Model.Ged;

/// <summary>Where a piece of equipment is worn.</summary>
public enum EquipmentSlot
{
    None = 0,
    Head = 1,
    Torso = 2,
    Hands = 3,
    Legs = 4,
}
