namespace Corvel.Tests;

/// <summary>How long a proof by many tries runs: shortly on every day, in full when LONG_PROOFS is set.</summary>
public static class Proof
{
    public static int Tries(int always, int inFull) => Environment.GetEnvironmentVariable("LONG_PROOFS") is null ? always : inFull;
}
