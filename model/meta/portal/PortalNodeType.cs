namespace Corvel.Model.Ged;

/// <summary>What waits at a node of the portal.</summary>
public enum PortalNodeType
{
    Unknown = 0,
    Battle = 1,
    Heal = 2,
    AddCharacter = 3,
    Resurrect = 4,
    Shop = 5,
    Portal = 6,
    Start = 7,
}
