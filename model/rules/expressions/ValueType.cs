namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>The kinds of value that rules know; failures print these names.</summary>
public enum ValueType
{
    Bool = 0,
    Long = 1,
    FixedPoint = 2,
    String = 3,
}
