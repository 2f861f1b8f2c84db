using System.Collections;

namespace Keepfall.Game;

/// <summary>Coroutine support for nodes.</summary>
public abstract partial class NFAction
{
    QelRoutine? routine;

    /// <summary>
    /// Runs the body up to its first wait now and the rest on the fight clock, replacing any earlier routine. It pauses with the unit and ends with
    /// the node. An error after a wait is logged with unit, tree and node, and stops the node.
    /// </summary>
    protected void RunRoutine(IEnumerator body)
    {
        StopRoutine();
        if (body.MoveNext()) routine = Life.Run(unit, Guarded(body));
    }

    protected void StopRoutine()
    {
        routine?.Stop();
        routine = null;
    }

    IEnumerator Guarded(IEnumerator body)
    {
        do yield return body.Current;
        while (Resume(body));
    }

    bool Resume(IEnumerator body)
    {
        try
        {
            return body.MoveNext();
        }
        catch (Exception e)
        {
            CurrentNFAction = this;
            tree.LogError(e);
            MyStopForce();
            return false;
        }
    }
}
