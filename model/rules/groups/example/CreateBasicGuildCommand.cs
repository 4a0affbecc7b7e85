/*
 * Builds the guild locally and then hands it to the context as a new shared model.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>Founds a guild, led by the player.</summary>
public sealed class CreateBasicGuildCommand : ModelCommand
{
    public bool IsOpen { get; set; }

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";

    public Guid ChatBrokerId { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var guild = new BasicGuildSharedModel { Name = Name, Description = Description, ChatBrokerId = ChatBrokerId };
        // Must come before CreateSharedModel, so that the guild already has its leader. The empty
        // id gives the founder no notification handler.
        guild.Initialize(new BasicGuildMember(context.PublicId, Guid.Empty, BasicGuildMemberRole.Leader), IsOpen);
        context.CreateSharedModel(guild);
    }
}
