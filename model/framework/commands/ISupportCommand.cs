namespace Brox.Sdk;

/// <summary>Marks customer-support commands.</summary>
public interface ISupportCommand;
