using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets a routine yield other bodies, to wait for their end.</summary>
public static class Nested
{
    /// <param name="rests">While this holds, nothing goes on.</param>
    public static IEnumerator Steps(IEnumerator body, Func<bool>? rests = null)
    {
        Stack<IEnumerator> running = new([body]);
        while (running.TryPeek(out var step))
        {
            if (rests?.Invoke() == true) yield return null;
            else if (!step.MoveNext()) running.Pop();
            else if (step.Current is IEnumerator inner) running.Push(inner);
            else yield return step.Current;
        }
    }
}
