namespace Corvel.Model;

/// <summary>Where an item belongs. A team takes an item whose scope shares a bit with its own.</summary>
public enum InventoryItemScope
{
    Global = 1,

    /// <summary>Won during a portal run.</summary>
    Portal = 2,

    /// <summary>A temporary ally of an adventure.</summary>
    Adventure = 3,
}
