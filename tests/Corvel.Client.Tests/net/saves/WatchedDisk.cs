namespace Corvel.Client.Tests.Net;

/// <summary>Asks before each step, where half a file is one. Whoever throws then ends the save there.</summary>
sealed class WatchedDisk(Action ask) : SaveDisk
{
    public override void Write(string file, byte[] data)
    {
        ask();
        base.Write(file, data[..(data.Length / 2)]);
        ask();
        base.Write(file, data);
    }

    public override void Move(string file, string place)
    {
        ask();
        base.Move(file, place);
    }

    public override void Delete(string file)
    {
        ask();
        base.Delete(file);
    }
}
