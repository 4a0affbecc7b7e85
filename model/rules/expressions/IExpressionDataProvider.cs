namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Where an evaluation finds its variables and methods.</summary>
public interface IExpressionDataProvider
{
    bool TryGetVariable(string name, out Value value);

    Value ApplyMethod(string name, Value parameterValue);
}
