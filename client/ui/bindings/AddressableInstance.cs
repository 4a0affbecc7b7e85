namespace Corvel.UI;

/// <summary>Keeps the one object that was made from the address asked for last, whatever arrives in between.</summary>
sealed class AddressableInstance(SceneObject parent)
{
    IAddressableResourceService? _service;
    string? _address;
    SceneObject? _instance;

    /// <summary>Replaces the object once the next one is there. Gives the new object, or none when nothing is to be done with it.</summary>
    public async Task<SceneObject?> ShowAsync(string next, IAddressableResourceService service)
    {
        if (next == _address) return null;
        (_address, _service) = (next, service);
        SceneObject? made;
        try
        {
            made = await service.InstantiateAsync(next, parent, CancellationToken.None);
        }
        catch (Exception) when (_address == next)
        {
            // The object of another row must not stay in its place.
            Release();
            throw;
        }
        if (_address != next || !parent.IsAlive)
        {
            service.ReleaseResource(made);
            return null;
        }
        service.ReleaseResource(_instance);
        _instance = made;
        return made ?? throw new InvalidOperationException($"object with path {next} not found");
    }

    public void Release()
    {
        _service?.ReleaseResource(_instance);
        (_address, _instance) = (null, null);
    }
}
