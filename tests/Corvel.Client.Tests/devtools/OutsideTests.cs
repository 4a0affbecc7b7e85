/*
 * Checks the access to the running game from outside: who gets an answer over HTTP, and how a
 * command is written as text. The constructor opens the server in a fresh world and reads its
 * address and secret from the file it writes. The HTTP test sends its request from another thread
 * while it steps the loop itself.
 */
namespace Corvel.Client.Tests.DevTools;

using System.Net;

public sealed class OutsideTests : IDisposable
{
    readonly World world = new();
    readonly LogCapture log = new();
    readonly string address;
    readonly string secret;

    public OutsideTests()
    {
        var file = Path.Combine(AppInfo.PersistentPath, "outside.txt");
        Directory.CreateDirectory(AppInfo.PersistentPath);
        // Open writes the address and the secret as the two lines of this file, so the folder must
        // exist before and the reading comes after. The port is fixed; Dispose ends the world with
        // this object before the next test opens it again.
        SceneObject.Create("Outside").Add<GameModelRestAccess>().Open(18080, file);
        (address, secret) = File.ReadAllLines(file) switch { [var first, var second] => (first, second), _ => throw new InvalidDataException() };
    }

    public void Dispose()
    {
        world.Dispose();
        log.Dispose();
    }

    /// <summary>Eighteen heroes to choose from must not be eighteen times the same text.</summary>
    [Fact]
    public void AHeroInACommandIsWrittenAsTheIdsThatTellHeroesApart()
    {
        var hero = new PlayerSession(content: ShippedContent.Load()).Give("Hero_PipMarrow");
        // With three dollar signs only triple braces are filled in, so the single ones stay part
        // of the JSON. Of the hero just its reference and definition are written.
        Assert.Equal(
            $$$"""{"Character":{"Model":{{{hero.RefId}}},"Definition":"Hero_PipMarrow"}}""", CommandText.Write(new SelectCharacterClientCommand { Character = hero }));
    }

    /// <summary>
    /// Without the secret even OPTIONS is forbidden, and with it a foreign host finds nothing.
    /// States and models are unavailable because no game runs in this world.
    /// </summary>
    [Theory]
    [InlineData("GET", "", true, "", HttpStatusCode.OK)]
    [InlineData("GET", "clientcommands/00000000/0", true, "", HttpStatusCode.OK)]
    [InlineData("GET", "nothing", true, "", HttpStatusCode.NotFound)]
    [InlineData("GET", "states", true, "", HttpStatusCode.ServiceUnavailable)]
    [InlineData("GET", "models", true, "", HttpStatusCode.ServiceUnavailable)]
    [InlineData("POST", "", true, "", HttpStatusCode.NotFound)]
    [InlineData("GET", "", false, "", HttpStatusCode.Forbidden)]
    [InlineData("OPTIONS", "", false, "", HttpStatusCode.Forbidden)]
    [InlineData("GET", "", true, "elsewhere.example", HttpStatusCode.NotFound)]
    public void OnlyWhoKnowsTheSecretIsAnswered(string method, string path, bool knowsSecret, string host, HttpStatusCode expected)
    {
        // Runs on another thread, as this one has to go on stepping the loop while the request is
        // under way.
        var answer = Task.Run(async () =>
        {
            using var client = new HttpClient();
            using var request = new HttpRequestMessage(new(method), address + path);
            if (knowsSecret) request.Headers.Add(HttpServerBase.SecretHeader, secret);
            if (host.Length > 0) request.Headers.Host = host;
            if (method == "POST") request.Content = new StringContent("");
            using var response = await client.SendAsync(request);
            // Without these headers a browser does not let a page of another origin read the
            // answer.
            Assert.DoesNotContain(response.Headers, header => header.Key.StartsWith("Access-Control", StringComparison.OrdinalIgnoreCase));
            return response.StatusCode;
        });
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                Loop.Step(.01f);
                return answer.IsCompleted;
            }, TimeSpan.FromSeconds(20)));
        if (host.Length == 0 || !OperatingSystem.IsWindows()) Assert.Equal(expected, answer.Ended());
        // Windows refuses what was meant for another host in a way of its own.
        else Assert.InRange(answer.Ended(), HttpStatusCode.BadRequest, HttpStatusCode.NotFound);
        // The secret must not reach the log, and a refused request is not logged as an error.
        Assert.DoesNotContain(log.Lines, line => line.Contains(secret) || line.StartsWith("Error", StringComparison.Ordinal));
    }
}
