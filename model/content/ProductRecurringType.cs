namespace Corvel.Model.Ged;

/// <summary>How often something starts over for the player.</summary>
public enum ProductRecurringType
{
    NotRecurring = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
    Custom = 4,
}
