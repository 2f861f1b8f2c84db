using System.Collections;

namespace Keepfall.Game;

/// <summary>Marks the start of the tutorial.</summary>
sealed class NoviceOpening : NoviceBase
{
    public override IEnumerator MainTask()
    {
        yield return null;
    }
}
