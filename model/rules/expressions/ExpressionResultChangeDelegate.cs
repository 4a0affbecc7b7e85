namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Hears that the named rule has a new result.</summary>
public delegate void ExpressionResultChangeDelegate(string id, object? oldResult, object? newResult);
