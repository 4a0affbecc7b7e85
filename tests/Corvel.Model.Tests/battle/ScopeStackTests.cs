/*
 * Checks that scopes are closed strictly last in, first out, for a single ScopeStack and for a
 * dictionary of stacks of which one is active at a time.
 */
namespace Corvel.Tests.Battle;

public class ScopeStackTests
{
    [Fact]
    public void Scopes_close_in_the_reverse_order_of_their_opening()
    {
        var scopes = new ScopeStack();
        scopes.Push("A");
        scopes.Push("B");

        // The refused Pop leaves the stack as it was, so B and A can still be closed below. The
        // message lists the scopes from the top down.
        Assert.Equal("Pop A requested, but current stack item is B.",
            Assert.Throws<InvalidOperationException>(() => scopes.Pop("A")).Message);
        Assert.Equal("Expected an empty stack, but it's not: B A ",
            Assert.Throws<InvalidOperationException>(scopes.ThrowIfNotEmpty).Message);

        scopes.Pop("B");
        scopes.Pop("A");
        scopes.ThrowIfNotEmpty();
        Assert.Equal("Pop of A requested, but stack is empty.",
            Assert.Throws<InvalidOperationException>(() => scopes.Pop("A")).Message);
    }

    [Fact]
    public void Of_many_stacks_the_active_one_answers_and_an_open_one_cannot_go()
    {
        var stacks = new SingleActiveScopeStackDictionary();
        Assert.Throws<InvalidOperationException>(() => stacks.Push("A"));

        stacks.AddScopeStack("first", new ScopeStack());
        // Count ignores stacks without an open scope, and adding a stack does not make it the
        // active one.
        Assert.Equal(0, stacks.Count);
        stacks.SetActiveScopeStack("first");
        stacks.Push("A");

        Assert.Equal(1, stacks.Count);
        Assert.Throws<InvalidOperationException>(() => stacks.RemoveScopeStack("first"));
        Assert.True(stacks.KeyExists("first"));

        stacks.Pop("A");
        stacks.RemoveScopeStack("first");
        Assert.Equal(0, stacks.Count);
        stacks.ThrowIfContainsAnyScopeStacks();
    }
}
