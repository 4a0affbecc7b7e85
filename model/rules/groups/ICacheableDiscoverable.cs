namespace Orlend.Sdk.PlayerGroups;

using Brox.Sdk;

/// <summary>A searchable record that devices keep for a while under its id.</summary>
public interface ICacheableDiscoverable : IDiscoverable
{
    Guid Id { get; }
}
