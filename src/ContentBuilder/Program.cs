using Keepfall.ContentBuilder;

// (nothing)                    builds what has changed of the work tree's content
// publish VERSION              builds, and gives the tables to the local content server as that version
// sheet BUNDLE PICTURE.png     draws the sprites of a bundle, or of a folder in it, with their names
switch (args)
{
    case [] or ["publish", _]:
        var errors = ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, Console.WriteLine);
        foreach (var error in errors)
            Console.Error.WriteLine(error);
        if (errors.Count > 0) return 1;
        if (args is [_, var version]) Publisher.Publish(ProjectContent.Bundles, ProjectContent.Published, version);
        return 0;
    case ["sheet", var bundle, var picture]:
        ContactSheet.Draw(ProjectContent.Bundles, bundle, picture);
        return 0;
    default:
        Console.Error.WriteLine("Without arguments the content is built. To look at it: sheet BUNDLE[/FOLDER] PICTURE.png. To update the tables of clients: publish VERSION");
        return 2;
}
