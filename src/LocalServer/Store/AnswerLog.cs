namespace Keepfall.LocalServer;

/// <summary>
/// The answers to a player's latest calls that changed something, committed with the change. After a lost connection a client
/// sends its unanswered calls again; those that were carried out get the same answer and aren't carried out twice.
/// </summary>
readonly struct AnswerLog(Database database, int player)
{
    /// <summary>A call's running number picks its slot, so old answers are overwritten.</summary>
    const int Slots = 1024;

    public byte[]? Find(int number, string callback) =>
        database.Value<byte[]>("SELECT message FROM answers WHERE player = $1 AND slot = $2 AND callback = $3", player, number % Slots, callback);

    public void Add(int number, string callback, byte[] message) =>
        database.Execute("REPLACE INTO answers VALUES ($1, $2, $3, $4)", player, number % Slots, callback, message);

    public void Clear() => database.Execute("DELETE FROM answers WHERE player = $1", player);
}
