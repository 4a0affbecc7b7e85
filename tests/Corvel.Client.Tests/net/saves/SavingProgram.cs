namespace Corvel.Client.Tests.Net;

/// <summary>Saves one player with a club after another into a folder until somebody kills it.</summary>
static class SavingProgram
{
    const int Size = 200_000;

    public static void Run(string folder)
    {
        var saves = new SaveFolder(folder);
        for (var number = saves.Read("")?[0] ?? 0; ; number++)
        {
            saves.Write(GameOf(number));
            // The first save takes longest, since its code is new.
            Console.WriteLine("saving");
        }
    }

    public static Dictionary<string, byte[]> GameOf(byte number)
    {
        var model = new byte[Size + number];
        Array.Fill(model, number);
        return new() { [""] = model, ["club"] = model };
    }
}
