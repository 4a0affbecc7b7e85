/*
 * Gives read access to the time a section was first seen.
 */
namespace Orlend.Sdk.Purchasing;

public interface IShopSectionState
{
    string Id { get; }

    long StartTime { get; }
}
