namespace Corvel.Tests;

/// <summary>Changes the player's data as a test wants it.</summary>
sealed class Script(Action<ModelCommandContext> script) : ModelCommand
{
    public override void Execute(ModelCommandContext context) => script(context);
}
