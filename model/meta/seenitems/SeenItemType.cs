namespace Corvel.Model.SeenItems;

/// <summary>What the game remembers that the player has seen.</summary>
public enum SeenItemType
{
    News = 0,
    ExternalAnalyticsEvent = 1,
    Event = 2,
}
