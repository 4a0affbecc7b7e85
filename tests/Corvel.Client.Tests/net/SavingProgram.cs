/*
 * Saves players without end, going on from the number that the folder holds, until the process is
 * killed from outside.
 */
namespace Corvel.Client.Tests.Net;

using Brox.Sdk;
using Corvel.Tests;
using Orlend.Sdk.Pipeline;

/// <summary>Saves one player after another into a folder until somebody kills it.</summary>
static class SavingProgram
{
    const int Size = 1_000_000;

    public static void Run(string folder)
    {
        var storage = new ClientStorageService(folder, Stub.Of<ILoggingService>(), enableModelCaching: false);
        Console.WriteLine("saving");
        for (var player = storage.LoadModel("").FirstOrDefault(); ; player++)
            storage.SaveModel(PlayerOf(player));
    }

    public static byte[] PlayerOf(byte number)
    {
        // Length and content both follow from the number: 3 gives 1,000,003 bytes of 3, so a
        // mixture of two saves shows.
        var player = new byte[Size + number];
        Array.Fill(player, number);
        return player;
    }
}
