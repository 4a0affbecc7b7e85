/*
 * Holds a list of designed boards that can be filled through its setter or copied from a sequence
 * on construction.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>The designed boards of the game.</summary>
public sealed class CustomGridDataContainer
{
    public CustomGridDataContainer()
    {
    }

    public CustomGridDataContainer(IEnumerable<CustomGridData> customGridData) => CustomGridData = [.. customGridData];

    public List<CustomGridData> CustomGridData { get; set; } = [];
}
