namespace Corvel.Client.Tests.Net;

/// <summary>Changes no file while others have it open, as Windows does.</summary>
sealed class HeldDisk : SaveDisk
{
    public Func<bool> IsHeld { get; set; } = static () => false;

    public override void Write(string file, byte[] data)
    {
        Ask();
        base.Write(file, data);
    }

    public override void Move(string file, string place)
    {
        Ask();
        base.Move(file, place);
    }

    public override void Delete(string file)
    {
        Ask();
        base.Delete(file);
    }

    void Ask()
    {
        if (IsHeld()) throw new UnauthorizedAccessException("Somebody reads the file.");
    }
}
