namespace Corvel.UI;

using Corvel.Assets;
using Corvel.Engine;

/// <summary>Keeps the one object that was made from the address asked for last, whatever arrives in between.</summary>
sealed class AddressableInstance(SceneObject parent)
{
    IAddressableResourceService? service;
    string? address;
    SceneObject? instance;

    /// <summary>Replaces the object once the next one is there. Gives the new object, or none when nothing is to be done with it.</summary>
    public async Task<SceneObject?> ShowAsync(string next, IAddressableResourceService service)
    {
        if (next == address) return null;
        (address, this.service) = (next, service);
        var made = await service.InstantiateAsync(next, parent, CancellationToken.None);
        if (address != next || !parent.IsAlive)
        {
            service.ReleaseResource(made);
            return null;
        }
        service.ReleaseResource(instance);
        instance = made;
        return made ?? throw new InvalidOperationException($"object with path {next} not found");
    }

    public void Release()
    {
        service?.ReleaseResource(instance);
        (address, instance) = (null, null);
    }
}
