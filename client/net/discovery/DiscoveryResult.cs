namespace Orlend.Sdk.PlayerGroups;

using System.ComponentModel;

/// <summary>A record for the screen, which fills itself when it arrives.</summary>
public interface IDiscoveryResult<out TDiscoverable> : INotifyPropertyChanged
{
    TDiscoverable? Discoverable { get; }

    bool Ready { get; }
}

sealed class DiscoveryResult<TDiscoverable> : IDiscoveryResult<TDiscoverable>
    where TDiscoverable : class, ICacheableDiscoverable
{
    public DiscoveryResult(DiscoveryControllerBase<TDiscoverable> controller, Guid id) => _ = FillAsync(controller, id);

    public event PropertyChangedEventHandler? PropertyChanged;

    public TDiscoverable? Discoverable { get; private set; }

    public bool Ready { get; private set; }

    async Task FillAsync(DiscoveryControllerBase<TDiscoverable> controller, Guid id)
    {
        Discoverable = await controller.GetAsync(id);
        Ready = true;
        PropertyChanged?.Invoke(this, new(null));
    }
}
