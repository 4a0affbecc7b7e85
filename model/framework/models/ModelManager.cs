namespace Orlend.Sdk.ModelFramework;

/// <summary>Owns one player's models for a session, runs commands on them, and loads and saves them.</summary>
public sealed class ModelManager;
