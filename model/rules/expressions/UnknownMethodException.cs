namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A rule calls a method that nobody has set.</summary>
public sealed class UnknownMethodException(string message) : Exception(message);
