/*
 * Goes through the callbacks among an object's members and reports calls to Opener.Dialog whose
 * constant text names no dialog that ZUITool knows; calls with another kind of constant are passed
 * over.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The dialogs that buttons open by name exist.</summary>
public sealed class OpenedDialogs : ITemplateCheck
{
    public IEnumerable<string> Check(object built, SceneObject owner) =>
        from callback in Member.Of(built.GetType()).Select(member => member.Get(built)).OfType<ICallback>()
        from call in callback.Calls
        where call is { Target: Opener, Method: nameof(Opener.Dialog), Constant: string name } && !ZUITool.HasDialog(name)
        select $"there is no dialog {call.Constant}: add dialog/dialog/{call.Constant}.xml";
}
