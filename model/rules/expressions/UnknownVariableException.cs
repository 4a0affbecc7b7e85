namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A rule reads a variable that nobody has set.</summary>
public sealed class UnknownVariableException(string message) : Exception(message);
