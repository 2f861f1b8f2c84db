namespace Keepfall.LocalServer;

/// <summary>
/// The latest answers by callback id. After a lost connection a client sends unanswered calls again; some of them were
/// carried out, and only the answer was lost.
/// </summary>
public sealed class AnswerLog
{
    const int Kept = 256;

    readonly Dictionary<string, byte[]> answers = [];
    readonly Queue<string> order = [];
    int lastLogin;

    /// <summary>A client counts its calls from 1 when it starts: a login numbered no higher than the last one is that of a new client.</summary>
    public void Login(int number)
    {
        if (number <= lastLogin)
        {
            answers.Clear();
            order.Clear();
        }
        lastLogin = number;
    }

    public byte[]? Find(string callbackId) => answers.GetValueOrDefault(callbackId);

    public void Add(string callbackId, byte[] answer)
    {
        if (!answers.TryAdd(callbackId, answer)) return;
        order.Enqueue(callbackId);
        if (order.Count > Kept) answers.Remove(order.Dequeue());
    }
}
