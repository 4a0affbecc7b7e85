/*
 * Sits in a device's command pipeline and stores the game's state, under the command's sequence
 * number, with the service's player of the same id; the other filter methods change nothing.
 */
namespace Corvel.Service;

/// <summary>Notes the device's state after each command, or after every so many, for the service to compare.</summary>
public sealed class StateWitness(GameService service, CommandPipeline pipeline, int interval = 1) : ICommandPipelineFilter
{
    public void FilterCommand(CommandBuilder builder)
    {
        // With an interval of 10, commands 10 and 20 are noted and 11 is not; the interval must
        // not be 0.
        if (builder.SequenceNumber % interval != 0) return;
        // Exactly one player must have this id, or Single throws.
        var player = service.Players.Single(player => player.PublicId == pipeline.PublicId);
        player.StatesOnDevice[builder.SequenceNumber] = service.StateOf(pipeline.GameManager!);
    }

    public byte[]? CreateSession(byte[]? deviceToken) => deviceToken;

    public void Setup(IPipelineOptions options)
    {
    }

    public void FilterContentLoad(ContentLoadBuilder builder)
    {
    }

    public void FilterModelLoad(ModelLoadBuilder builder)
    {
    }

    public void FilterDiscovery(DiscoveryBuilder builder)
    {
    }

    public void FilterGetDiscoverable(GetDiscoverableBuilder builder)
    {
    }

    public void FilterIncomingSharedModel(ModelWrapper model)
    {
    }
}
