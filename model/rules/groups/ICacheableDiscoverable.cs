namespace Orlend.Sdk.PlayerGroups;

using Brox.Sdk;

/// <summary>A discoverable record that devices keep for a while, by the id under which the game service stores it.</summary>
public interface ICacheableDiscoverable : IDiscoverable
{
    Guid Id { get; }
}
