namespace Corvel.Service;

/// <summary>A parcel that arrives other than its catalog describes it, as long as nobody mends it.</summary>
sealed class DamagedParcel
{
    readonly GameService service;
    readonly string path;
    readonly byte[] sound;

    public DamagedParcel(GameService service, string name)
    {
        (path, sound) = service.Files.Single(file => file.Key.StartsWith($"parcels/{name}_", StringComparison.Ordinal));
        var damaged = sound.ToArray();
        damaged[damaged.Length / 2] ^= 1;
        (this.service, service.Files[path]) = (service, damaged);
    }

    public void Mend() => service.Files[path] = sound;
}
