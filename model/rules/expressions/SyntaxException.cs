namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A rule's text does not follow the language.</summary>
public sealed class SyntaxException(string message) : Exception(message);
