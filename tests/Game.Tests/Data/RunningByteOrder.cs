using System.Runtime.CompilerServices;

namespace Keepfall.Game.Tests;

static class RunningByteOrder
{
    /// <summary>All tests run with the byte order that the launcher sets.</summary>
    [ModuleInitializer]
    internal static void Set() => QelStreamReader.heightInt = false;
}
