namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A name whose value the evaluator looks up.</summary>
public readonly record struct Variable(string Name) : Token
{
    public override string ToString() => $"[{Name}]";
}
