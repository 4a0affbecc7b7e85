namespace Brox.Sdk;

/// <summary>How far a store purchase has come.</summary>
public enum PurchaseStatus : byte
{
    New = 0,
    Validating = 1,
    Valid = 2,
    Failed = 3,
    Canceled = 4,

    /// <summary>The player has the goods.</summary>
    Consumed = 5,
}

/// <summary>Why the store sold nothing.</summary>
public enum PurchaseFault
{
    Canceled = 0,
    Failed = 1,
}

/// <summary>What the game service thinks of a receipt.</summary>
public enum ValidationResult
{
    Unknown = 0,
    Failed = 1,
    Valid = 2,
}
