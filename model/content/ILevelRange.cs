namespace Corvel.Model.Ged;

/// <summary>Holds for all levels between two, both included.</summary>
public interface ILevelRange
{
    int MinLevel { get; }

    int MaxLevel { get; }
}
