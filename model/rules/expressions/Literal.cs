namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A value written in the rule itself.</summary>
public readonly struct Literal(Value value) : Token
{
    public readonly Value value = value;

    public string Name => "";

    public override string ToString() => value.ToString();
}
