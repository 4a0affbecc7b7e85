namespace Brox.Sdk;

/// <summary>Validates store purchases.</summary>
public interface IIapService;
