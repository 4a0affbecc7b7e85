namespace Corvel.Model;

/// <summary>The player's last answer to the question about the advertising identifier.</summary>
public readonly record struct IdfaData(string? LastConsentVersion, int LastConsentStatus);
