namespace Corvel.Model.Ged;

/// <summary>A content record that others find by its id.</summary>
public interface IGameDataEntry
{
    string Id { get; }
}
