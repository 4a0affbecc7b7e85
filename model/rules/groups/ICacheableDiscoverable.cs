namespace Orlend.Sdk.PlayerGroups;

/// <summary>A searchable record that devices keep for a while under its id.</summary>
public interface ICacheableDiscoverable : IDiscoverable
{
    Guid Id { get; }
}
