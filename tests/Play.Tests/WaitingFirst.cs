using Xunit.Sdk;
using Xunit.v3;

namespace Keepfall.Play.Tests;

/// <summary>Begins with the tests that mostly wait in real time. At the end they would leave the cores idle.</summary>
sealed class WaitingFirst : ITestCollectionOrderer
{
    static readonly Type[] waiting = [typeof(UnsavedWorkTests), typeof(StrangerTests), typeof(OnlineDuelTests)];

    /// <summary>Each class is a collection.</summary>
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections) where T : ITestCollection =>
        [.. collections.OrderByDescending(static each => Array.Exists(waiting, type => each.TestCollectionDisplayName.Contains(type.FullName!)))];
}
