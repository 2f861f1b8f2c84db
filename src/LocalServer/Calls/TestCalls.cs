namespace Keepfall.LocalServer;

/// <summary>What clients use to look at a connection.</summary>
static class TestCalls
{
    /// <summary>Says that the server is there.</summary>
    public static object? Test(Session session, object?[] arguments) => null;

    public static object? TestString(Session session, object?[] arguments) => arguments is [string text] ? text : null;

    /// <summary>Pushes a method with its values back.</summary>
    public static object? TestPush(Session session, object?[] arguments)
    {
        if (arguments is not [string method, .. var values]) throw new RefusedException(1, "要推送什么？");
        session.Push(method, values);
        return null;
    }

    public static object? TestError(Session session, object?[] arguments) => arguments is [int code, string text]
        ? throw new RefusedException(code, text)
        : null;

    public static object? TestSilence(Session session, object?[] arguments) => Session.NoAnswer;
}
