namespace Keepfall.LocalServer;

/// <summary>Every call and who answers it.</summary>
static class CallTable
{
    public static readonly Dictionary<string, Call> All = new()
    {
        ["Auth"] = new(LoginCalls.Auth, ForAll: true),
        ["MLogin"] = new(LoginCalls.MLogin),
        ["GetUserData"] = new(LoginCalls.GetUserData),
        ["Heart"] = new(LoginCalls.Heart),
        ["ConfirmEndFight"] = new(LoginCalls.ConfirmEndFight),

        ["Test"] = new(TestCalls.Test, ForAll: true),
        ["TestString"] = new(TestCalls.TestString, ForAll: true),
        ["TestPush"] = new(TestCalls.TestPush, ForAll: true),
        ["TestError"] = new(TestCalls.TestError, ForAll: true),
        ["TestSilence"] = new(TestCalls.TestSilence, ForAll: true),
    };
}
